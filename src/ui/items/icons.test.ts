import { beforeEach, describe, expect, it } from 'vitest';
import { loadRows } from '../../data/fixture';
import { player, supplyPlayer } from '../../data/player';
import { Button, game, Label, type Node, Sprite } from '../../engine';
import backgroundLight from '../effects/itembackground.prefab';
import frameLight1 from '../effects/itemframe1.prefab';
import frameLight2 from '../effects/itemframe2.prefab';
import { openStage, run } from '../fixture';
import { equipLooks } from './equipLooks';
import { createEquipRow, expectedEquipRow } from './equipRows';
import { item_equip } from './item_equip';
import equipLayout from './item_equip.prefab';
import { item_tools } from './item_tools';
import toolsLayout from './item_tools.prefab';

beforeEach(() => {
  openStage({ itembackground: backgroundLight, itemframe1: frameLight1, itemframe2: frameLight2 });
  loadRows({
    ItemCfg: [1, 2, 3, 4, 5].map(Quality => ({ Id: Quality, Name: '物', Icon: 'Items/a', Quality, ResType: 101 })),
    EquipCfg: [
      {
        Id: 100_101,
        Name: '剑',
        Quality: 22,
        EquipLv: 3,
        EquipType: 1,
        BaseAttrValue: '21:939:1037;23:141:155',
        AddAttrValue: '',
      },
    ],
    SuitCfg: [{ Id: 13, SUitID: 1, SuitNum: 3, SuitIcon: 'suit_1' }],
  });
});

const lights = (node: Node) => ['effect1', 'effect2'].map(name => node.find(name)!.children[0]);
const text = (node: Node, name: string) => node.find(name)!.get(Label)!.text;

describe('the icon of an item', () => {
  const make = () => game.root.addChild(toolsLayout.create()).get(item_tools)!;

  it('keeps the lights that are wanted again, and gives the others back', async () => {
    const icon = make();
    icon.init(undefined, 4);
    await run(0.1);
    const [background, frame] = lights(icon.node);
    expect([background!.name, frame!.name]).toEqual(['itembackground', 'itemframe1']);
    icon.init(undefined, 3);
    await run(0.1);
    expect(lights(icon.node)).toEqual([background, undefined]);
    icon.init(undefined, 5);
    await run(0.1);
    expect(lights(icon.node).map(light => light?.name)).toEqual(['itembackground', 'itemframe2']);
    icon.init(undefined, 5, 1, false, 1, true, false, true, false, false, false);
    await run(0.1);
    expect(lights(icon.node)).toEqual([undefined, undefined]);
  });

  it('shows the last of several items, whatever comes first', async () => {
    const icon = make();
    icon.init(undefined, 5, 3);
    icon.init(undefined, 1, 8);
    await run(0.1);
    expect([lights(icon.node), text(icon.node, 'num')]).toEqual([[undefined, undefined], '8']);
  });

  it('counts what its stack holds, and lets taps through when it has nothing to tell', () => {
    const icon = make();
    icon.init({ config: { Id: 1 }, num: 7 }, 1, 3);
    expect([text(icon.node, 'num'), icon.node.get(Button)!.enabled]).toEqual(['7', false]);
    icon.init(undefined, 5000, 0, true);
    expect([text(icon.node, 'num'), icon.node.get(Button)!.enabled]).toEqual(['0', true]);
  });
});

it('the icon of equipment shows stars, level and the badge of a suit', async () => {
  const icon = game.root.addChild(equipLayout.create()).get(item_equip)!;
  const piece = createEquipRow(100_101)!.pb!;
  expect(piece).toMatchObject({ equipLevel: 3, quality: 22, exAttrList: [] });
  expect(piece.attrList).toEqual([
    { key: 21, value: 939 },
    { key: 23, value: 141 },
  ]);
  void icon.init({ ...piece, suitId: 1 }, undefined, false, 1, true, true, true, true);
  await run(0.1);
  const stars = icon.part('stars').children.filter(({ active }) => active);
  expect([stars.length, text(icon.node, 'level'), text(icon.node, 'txt_name')]).toEqual([4, '3级', '剑']);
  expect([icon.part('suitIcon').active, stars[0]!.get(Sprite)!.color]).toEqual([true, '#989898']);
  expect(lights(icon.node).map(light => light?.name)).toEqual(['itembackground', 'itemframe2']);
});

it('a piece that may drop is promised at the level of the player, and one of a fixed level at its own', () => {
  const piece = { Name: '剑', Quality: 5, EquipType: 1, BaseAttrValue: '21:40:50;23:3:5', AddAttrValue: '25:20:30' };
  loadRows({
    EquipCfg: [
      { ...piece, Id: 100_102, EquipLv: 1, IsBaseAttrDynamic: '1', SuitId: 13 },
      { ...piece, Id: 100_103, EquipLv: 9, IsBaseAttrDynamic: '0' },
    ],
    RoleLvCfg: [
      { Id: 1, baseMaxHp: 100, baseAtk: 10 },
      { Id: 16, baseMaxHp: 300, baseAtk: 40 },
    ],
  });
  const { roleLevel } = player;
  supplyPlayer({ roleLevel: () => 16 });
  const [growing, fixed] = [100_102, 100_103].map(id => expectedEquipRow(id)!.pb!);
  supplyPlayer({ roleLevel });
  expect([growing!.equipLevel, growing!.attrList.map(({ value }) => value)]).toEqual([16, [120, 12]]);
  expect(growing).toMatchObject({ exAttrList: [{ key: 25, value: 20 }], suitId: 13 });
  expect([fixed!.equipLevel, fixed!.attrList.map(({ value }) => value)]).toEqual([9, [40, 3]]);
});

it.each([
  [0, 'gray', 'item_gray', 'frame_bg_gray', 0, 0, ['', '']],
  [1, 'gray', 'item_gray', 'frame_equip_replace_gray', 0, 1, ['', '']],
  [4, 'purple', 'card_purple', 'frame_equip_replace_purple', 0, 4, ['', '']],
  [5, 'orange', 'card_yellow', 'frame_equip_replace_orange', 0, 5, ['itembackground', '']],
  [8, 'tehran', 'item_tehran', 'frame_equip_replace_tehran', 0, 8, ['itembackground', 'itemframe1']],
  [10, 'pinkpurple', 'item_pinkpurple', 'frame_equip_replace_pinkpurple', 1, 9, ['itembackground', 'itemframe2']],
  [13, 'pink', 'item_pink', 'frame_equip_replace_pink', 2, 10, ['itembackground', 'itemframe2']],
  [22, 'lightgreen', 'item_lightgreen', 'frame_equip_replace_lightgreen', 4, 12, ['itembackground', 'itemframe2']],
  [23, 'gray', 'item_gray', 'frame_bg_gray', 0, 23, ['itembackground', 'itemframe2']],
])('equipment of quality %i', (quality, background, border, compare, stars, light, effects) => {
  const { effect1, effect2 } = equipLooks.getEffect(quality);
  expect([
    equipLooks.getBgUrl(quality),
    equipLooks.getBorderUrl(quality),
    equipLooks.getBgBorderUrl(quality),
    equipLooks.getQualityStar({ quality }),
    equipLooks.lightQuality(quality),
    [effect1, effect2].map(url => url.slice(url.lastIndexOf('/') + 1)),
  ]).toEqual([
    `UIMain/frame_bg_${background}`,
    `frame/frame_${border}`,
    `UIMainWin/UI_Equip/${compare}`,
    stars,
    light,
    effects,
  ]);
});

it('odds of the anvil are tinted, and have boards of their own from the ninth quality on', () => {
  const anvil = 'UIMainWin/UI_Anvil/';
  expect([equipLooks.getAnvilInfo(8), equipLooks.getAnvilMaxInfo(8)]).toEqual([
    { leftSp: `${anvil}bg_rank_blank`, rightSp: `${anvil}bg_main_box_r5`, leftColor: '#80f1ed', rightColor: '#d3fffe' },
    { bgSP: `${anvil}bg_rank_blank`, bgColor: '#80f1ed' },
  ]);
  expect([equipLooks.getAnvilInfo(12), equipLooks.getAnvilMaxInfo(12)]).toEqual([
    {
      leftSp: `${anvil}bg_rank_pink`,
      rightSp: `${anvil}bg_rank_pink_promote`,
      leftColor: '#ffffff',
      rightColor: '#ffffff',
    },
    { bgSP: `${anvil}bg_rank_pink_max`, bgColor: '#ffffff' },
  ]);
  expect(equipLooks.getAnvilInfo(23)).toBeUndefined();
});
