import { beforeEach, describe, expect, it, vi } from 'vitest';
import { TableHelper } from '../core/TableHelper';
import { loadRows } from '../data/fixture';
import { game, Label, prefab, prefabs, RichText } from '../engine';
import { RoleData } from '../hero/RoleData';
import { ShopData } from '../shop/items/ShopData';
import { openStage, run, tap } from '../ui/fixture';
import equipIcon from '../ui/items/item_equip.prefab';
import itemIcon from '../ui/items/item_tools.prefab';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import { UIbase } from '../ui/window/UIbase';
import { BagData } from './BagData';
import contentCell from './bag/item_bag_tips.prefab';
import { item_propsGetWays } from './bag/item_propsGetWays';
import sourceCell from './bag/item_propsGetWays.prefab';
import { item_propsGetWays_bag } from './bag/item_propsGetWays_bag';
import bagCell from './bag/item_propsGetWays_bag.prefab';
import { openPath } from './bag/openPath';
import tipsLayout from './bag/UI_Bag_Tips.prefab';
import waysLayout from './bag/UI_PropsGetWays.prefab';
import { EquipData } from './EquipData';
import equipLayout from './worn/UI_Equip_Info.prefab';

const shops = { asked: [] as number[], open: true };
Object.assign(ShopData.Instance, {
  isShopUnlock: () => shops.open,
  showShopBuyConfim: (id: number) => {
    shops.asked.push(id);
    return game.wait(100);
  },
});

const item = (Id: number, more: object = {}) => ({
  Id,
  Name: `物${Id}`,
  ResType: 100,
  Quality: 1,
  Icon: 'Items/a',
  ItemJump: '',
  Describe: '',
  ...more,
});
const jump = (Id: number, JumpType: number, more: object = {}) => ({ Id, Describe: `第${Id}处`, JumpType, ...more });

beforeEach(() => {
  vi.restoreAllMocks();
  const plain = prefab(() => ({ tag: 'node', props: {}, children: [] }));
  openStage({
    itembackground: plain,
    itemframe1: plain,
    UI_ShopMain: prefab(() => ({ tag: 'node', props: { use: UIbase }, children: [] })),
    UI_PropsGetWays: waysLayout,
    UI_Bag_Tips: tipsLayout,
    UI_Equip_Info: equipLayout,
    item_propsGetWays: sourceCell,
    item_propsGetWays_bag: bagCell,
    item_bag_tips: contentCell,
    item_tools: itemIcon,
    item_equip: equipIcon,
  });
  loadRows({
    ItemCfg: [
      item(110, { ItemJump: '1001;1;2;1002' }),
      item(170),
      item(171),
      item(172),
      item(301, { ResType: 151, DropId: 5, NeedLevel: 40 }),
      item(302, { ResType: 152, ComposeItem: '110:2;100101:1' }),
    ],
    ItemJump: [
      jump(1, 1, { GoodsId: 10001 }),
      jump(2, 2, { Path: 'UI_ShopMain:5' }),
      jump(1001, 5, { ItemId: '170;171' }),
      jump(1002, 5, { ItemId: '172;170' }),
    ],
    DropCfg: [{ Id: 5, Drop1: '1:110:10000:20000;1:170:3:3' }],
    LanguageCfg: [
      { Key: 'PrivilegeCard_Tips03', Des: '{0}级' },
      { Key: 'txt_unit_wan', Des: '万' },
    ],
    EquipCfg: [{ Id: 100_101, Name: '星辉之剑', Quality: 8, EquipLv: 1, EquipType: 1 }],
    SuitCfg: [3, 5, 8].map(SuitNum => ({ Id: SuitNum, SUitID: 2, SuitNum, SuitName: '星辉', SuitIcon: 'suit_2' })),
    AttributeCfg: [{ Id: 102, NameCn: '暴击', Des: '双倍伤害' }],
  });
  BagData.Instance.items = [];
  for (const [id, configId] of [170, 172, 110].entries()) BagData.Instance.add({ id, configId, num: 4 } as never);
  shops.asked = [];
  shops.open = true;
});

async function open<T extends UIbase>(page: PageName, ...args: unknown[]): Promise<T> {
  const window = UIFramework.push<T>(page, ...args);
  await run(0.6);
  return (await window)!;
}

const text = (window: UIbase, name: string) => (window.part(name).get(Label) ?? window.part(name).get(RichText))!.text;
const isOpen = (name: PageName) => UIFramework.instance.getOpen(name) !== undefined;

describe('the ways to get an item', () => {
  it('begin with what the bag holds, each thing once', async () => {
    const window = await open('UI_PropsGetWays', 110, 30);
    const cells = window.node.all(item_propsGetWays_bag);
    const chosen = () => cells.map(cell => cell.part('choose').active);
    expect([text(window, 'lb_num'), cells.map(({ row }) => row!.configId), chosen()]).toEqual([
      '4/30',
      [170, 172],
      [true, false],
    ]);
    tap(cells[1]!.node);
    expect(chosen()).toEqual([false, true]);
    BagData.Instance.update({ id: 2, configId: 110, num: 31 } as never);
    await open('UI_PropsGetWays', 110);
    expect(text(window, 'lb_num')).toBe('31');
  });

  it('lead to a shop: goods take the place of the popup once they are there, a window opens above it', async () => {
    const window = await open('UI_PropsGetWays', 110);
    const [goods, shop] = window.node.all(item_propsGetWays);
    shop!.onClickGoto();
    await run();
    expect([isOpen('UI_ShopMain'), isOpen('UI_PropsGetWays')]).toEqual([true, true]);
    goods!.onClickGoto();
    expect([shops.asked, isOpen('UI_PropsGetWays')]).toEqual([[10001], true]);
    await run();
    expect(isOpen('UI_PropsGetWays')).toBe(false);
  });

  it.each([
    ['UI_ValuePack_Gift;2:3:4', ['UI_ValuePack_Gift', true, [2, 3, 4]]],
    ['UI_ExchangeShop:2', ['UI_ExchangeShop', 2]],
    ['UI_DrawHero', ['UI_DrawHero']],
    ['UI_ShopMain:9', ['UI_ShopMain', 9]],
  ])('read the path %s', async (path, page) => {
    const push = vi.spyOn(UIFramework, 'push').mockResolvedValue(null);
    vi.spyOn(prefabs, 'has').mockReturnValue(true);
    await openPath(path);
    expect(push.mock.calls).toEqual([page]);
    shops.open = false;
    await openPath('UI_ShopMain:9');
    expect(push).toHaveBeenCalledOnce();
  });
});

it.each([
  [301, ['1万-2万', '3'], ['物110', '物170']],
  [302, ['2', '1'], ['物110', '星辉之剑']],
  [170, [], []],
])('the details of item %i list what it may hold', async (id, counts, names) => {
  RoleData.Instance.rolebase.baseLevel = 39;
  const closed = vi.fn();
  const window = await open('UI_Bag_Tips', TableHelper.getTableRow('ItemCfg', id), closed);
  const cells = window.part('listNode').children.filter(({ activeInHierarchy }) => activeInHierarchy);
  const read = (name: string) => cells.map(cell => cell.child(name)!.get(Label)!.text);
  expect([read('customNum'), read('name')]).toEqual([counts, names]);
  expect([window.part('needLv').active, window.part('level', Label).color]).toEqual([id === 301, expect.anything()]);
  window.close();
  expect(closed).toHaveBeenCalledOnce();
});

it('the details of equipment count the worn pieces of its suit', async () => {
  const record = (equipType: number, suitId = 2) => ({
    ...EquipData.Instance.createRow(100_101)!.pb!,
    equipType,
    suitId,
    attrList: [{ key: 23, value: 141 }],
    exAttrList: [{ key: 102, value: 80 }],
  });
  EquipData.Instance.equips = [record(1), record(2), record(3), record(4, 0)] as never;
  const window = await open('UI_Equip_Info', record(5));
  expect(text(window, 'suitName')).toBe('星辉<color=#00ab65>(3/8)</color>');
  expect(
    text(window, 'suitInfo')
      .split('\n')
      .map(line => line.startsWith('<color=#00ab65>')),
  ).toEqual([true, false, false]);
  expect(['base_0', 'base_1', 'title_0', 'num_0', 'desc_0', 'type'].map(name => text(window, name))).toEqual([
    '141',
    '0',
    '暴击',
    '8.0%',
    '双倍伤害',
    '护肩',
  ]);
  expect(window.part('add_1').active).toBe(false);
});
