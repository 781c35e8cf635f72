import { num2StrWithUnitsRes } from '../../core/common/numbers';
import { type Element, Label, register } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { item_tools } from '../../ui/items/item_tools';
import { Chosen, Text } from '../../ui/kit';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { FishData } from '../FishData';

/** One kind of bait with its stock and name; grey when there is none. */
export class item_fish_bait extends GuiWindow {
  static {
    register(item_fish_bait, 'item_fish_bait');
  }

  init(itemId: number, underView: boolean, chose: (itemId: number) => void): void {
    const data = FishData.Instance;
    const count = data.baitNum(itemId);
    const icon = this.part('item_tools', item_tools);
    icon.init(undefined, itemId, count, true, 1, count > 0, count === 0);
    icon.part('num', Label).text = num2StrWithUnitsRes(count);
    icon.SetClickCb(() => {
      playSound(Effect_Enum.click);
      chose(itemId);
    });
    this.part('title', Label).text = data.baitItemInfo(itemId)?.Name ?? '';
    this.part('choseBorder').active = underView;
  }
}

export function BaitCell(): Element {
  return (
    <node name="item_fish_bait" w={146} h={150} use={item_fish_bait}>
      <ItemIcon y={16} />
      <node w={108} h={108} y={16}>
        <Chosen name="choseBorder" />
      </node>
      <Text name="title" size={22} maxWidth={140} y={-60} />
    </node>
  );
}
