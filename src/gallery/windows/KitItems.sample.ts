import { game } from '../../engine';
import { BagData } from '../../equip/BagData';
import { RoleData } from '../../hero/RoleData';
import { bindItems } from '../../ui/items/bindItems';
import { ECostShow, item_cost } from '../../ui/items/item_cost';
import { item_equip } from '../../ui/items/item_equip';
import { item_tools } from '../../ui/items/item_tools';
import { item_buff } from '../../ui/widgets/item_buff';
import { item_currency } from '../../ui/widgets/item_currency';
import { item_slider } from '../../ui/widgets/item_slider';
import { item_ul } from '../../ui/widgets/item_ul';
import type { Sample } from '../sample';

const items = [1, 2, 9, 100, 102, 107, 151, 155, 199, 11001].map((key, i) => ({ key, value: [5000, 30, 7][i % 3]! }));
const pieces = [1, 3, 5, 6, 7, 8, 10, 13, 16, 22].map((quality, i) => ({ Id: 100000 + quality * 100 + i + 1 }));

export default {
  async after(window) {
    Object.assign(RoleData.Instance.rolebase, { coin: 1234567, spar: 3460 });
    BagData.Instance.items = [];
    await bindItems(window.find('items'), items);
    await bindItems(window.find('pieces'), pieces);
    const icons = window.all(item_tools);
    icons[1]!.setGeted();
    icons[2]!.setEffectLight(true);
    void window.all(item_equip)[1]!.init({ ...window.all(item_equip)[1]!.item!, suitId: 1 });
    for (const [name, id] of [
      ['coin', 1],
      ['spar', 2],
      ['potion', 9],
    ] as const) {
      void window.find(name)!.get(item_currency)!.Show(id);
    }
    void window.find('item_buff')!.get(item_buff)!.Show(1);
    const cost = (name: string, Id: number, num: number, type: ECostShow) =>
      window
        .find(name)!
        .get(item_cost)!
        .Show({ Id, num }, type, name === 'cost_own');
    void cost('cost_need', 1, 300, ECostShow.need);
    void cost('cost_both', 1, 300, ECostShow.both);
    void cost('cost_short', 102, 20, ECostShow.both);
    void cost('cost_own', 2, 0, ECostShow.own);
    window.find('slider')!.get(item_slider)!.init(10, 4);
    window.find('slider_1')!.get(item_slider)!.init(1, 1, false);
    const options = ['普通', '优秀', '精良', '史诗', '传说', '神话', '完美', '勇者'].map((label, val) => ({
      label,
      val,
    }));
    const quality = window.find('quality')!.get(item_ul)!;
    quality.init(options, 2, window.find('host')!, 0, 400, new Map([[3, true]]));
    window.find('locked')!.get(item_ul)!.init();
    await game.wait(200);
    quality.select();
  },
} satisfies Sample;
