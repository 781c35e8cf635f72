import { describe, expect, it, vi } from 'vitest';
import { UI_Main } from '../adventure/main/UI_Main';
import { strToKv } from '../core/cellText';
import { TableHelper } from '../core/TableHelper';
import { Clips, game, host, Sprite } from '../engine';
import { fitToScreen } from '../game/fitToScreen';
import {
  answered,
  closed,
  dismiss,
  golden,
  opened,
  page,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  tipped,
  tips,
  touch,
  until,
} from '../game/testing/play';
import { item_attribute } from '../hero/level/item_attribute';
import { RoleData } from '../hero/RoleData';
import { request } from '../net/request';
import { CMD, type serverproto } from '../net/schema';
import { UIFramework } from '../ui/page/UIFramework';
import { dropNodeOf, field, flightLayer } from './drops/field';
import { EquipData } from './EquipData';
import { breakDown } from './pickup/decisions';
import { attackRates, otherRates, resistRates } from './power';
import { effectLine } from './suits/effectText';
import { item_equipGrid } from './worn/item_equipGrid';

const play = startPlay();
const equipment = EquipData.Instance;
const role = RoleData.Instance;
const popup = 'UI_Equip_Wear';

/** Rows of `EquipCfg`. */
const sword = (quality: number) => 100001 + quality * 100;
const suitPiece = (slot: number) => 200100 + slot;

/** Lets pieces fall and taps the first of them. */
async function offer(...configIds: number[]): Promise<void> {
  const first = equipment.dropArea.length;
  for (const id of configIds) await play.grant({ [id]: 1 });
  await pass(1.2);
  const drop = dropNodeOf(equipment.dropArea[first]!.id)!;
  // On top of the others, so that the finger meets this one.
  drop.node.siblingIndex = 999;
  await touch(drop.node);
  await opened(popup);
  await pass(0.5);
}

async function wear(configId: number): Promise<void> {
  await offer(configId);
  await tap(popup, 'Btn_wear');
  await closed(popup);
  await pass(1);
}

const inSlot = (slot: number) => item_equipGrid.Instance!.equipNodes.get(`${slot}`)!.cfg?.configId;
const onField = () => field()!.dropNodes.map(({ item }) => item!.configId);

it('pieces lie above the chat line and the card of the next function', async () => {
  await play.newPlayer({ level: 30, unlocked: 'all' });
  for (let slot = 1; slot <= 9; slot++) await play.grant({ [100300 + slot]: 1 });
  await pass(1.5);
  const pieces = field()!.dropNodes.map(({ node }) => node.worldRect());
  expect(pieces).toHaveLength(9);
  for (const name of ['strip_mask', 'btn_herald']) {
    const cover = part('UI_Main', name)!.worldRect();
    const hidden = pieces.filter(
      ({ x, y, width }) => x + width > cover.x && x < cover.x + cover.width && y < cover.y + cover.height - 1,
    );
    expect(hidden, name).toEqual([]);
  }
  // A finger finds each of them: some part that no other covers is as high as the piece.
  for (const { node } of field()!.dropNodes) {
    const { x, y, width, height } = node.worldRect();
    const free = Array.from({ length: width }, (_, i) => game.touch.hit(x + i, y + height / 2));
    expect(free.filter(hit => hit?.isInside(node) || hit === node).length, 'width of a piece').toBeGreaterThan(18);
  }
});

it('a piece that is falling while the screen turns lands on the ground of the field', async () => {
  await play.newPlayer({ level: 12 });
  await play.grant({ [sword(1)]: 1 });
  await until(() => field()!.dropNodes.length, 'the falling piece');
  await pass(0.2);
  const { screenSize, policy, designSize } = game;
  game.resize({ width: 1024, height: 768 });
  fitToScreen();
  await pass(1.5);
  const piece = field()!.dropNodes[0]!.node.worldPosition;
  const stake = field()!.dropOrigin();
  game.fit(designSize, policy);
  game.resize(screenSize);
  expect(Math.abs(piece.x - stake.x)).toBeLessThan(250);
  expect(Math.abs(piece.y - stake.y + 55)).toBeLessThan(10);
});

describe('the pick-up popup', () => {
  it('offers what a kill drops; wearing it adds the announced power and fills its slot', async () => {
    await play.newPlayer({ level: 12 });
    await tap('UI_Main', 'Btn_Stake');
    await opened(popup);
    const { configId, equipType } = equipment.dropArea[0]!;
    const [before, announced] = [role.getPower(), Number(text(popup, 'powerNum'))];
    expect([announced > 0, part(popup, 'nowEquip'), part(popup, 'Btn_cancel')]).toEqual([true, undefined, undefined]);
    await tap(popup, 'Btn_wear');
    await closed(popup);
    await pass(2);
    expect([role.getPower() - before, inSlot(equipType), onField()]).toEqual([announced, configId, []]);
    expect(flightLayer()!.children).toEqual([]);
  });

  it('stays closed for players who leave a piece lying, also when taps had opened it before its time', async () => {
    await play.newPlayer({ level: 12 });
    await tap('UI_Main', 'Btn_Stake');
    while (!page(popup)) {
      await touch(part('UI_Main', 'Btn_Stake')!);
      await pass(0.1);
    }
    await pass(1);
    await tap(popup, 'btn_close');
    await closed(popup);
    await pass(3);
    expect([page(popup), onField().length]).toEqual([undefined, 1]);
  });

  it('offers the tapped piece first, then the lowest, and keeps its buttons in one place', async () => {
    await play.newPlayer({ level: 12 });
    await wear(sword(1));
    await offer(100502, 100604, 100305, 100303, sword(1));
    const order: (string | undefined)[] = [];
    const heights = new Set<number>();
    while (page(popup)) {
      order.push(text(popup, 'newEquip/name'));
      const button = part(popup, 'Btn_wear') ?? part(popup, 'Btn_cancel')!;
      heights.add(Math.round(button.worldPosition.y));
      equipment._powerLowTips = false;
      await touch(button);
      await pass(0.6);
    }
    expect(order).toEqual(['[传说]秘银盾', '[普通]粗木剑', '[精良]绒布衣', '[精良]绒布护肩', '[神话]赤晶帽']);
    expect(heights.size).toBe(1);
  });

  it('stands below the buttons of a platform on a short phone, also for two pieces of a suit', async () => {
    await play.newPlayer({ level: 12 });
    await wear(suitPiece(1));
    const { screenSize } = game;
    const screen = { width: 375, height: 667 };
    const safeArea = vi.spyOn(host(), 'safeArea');
    safeArea.mockReturnValue({ area: { x: 0, y: 60, width: 375, height: 607 }, screen });
    game.resize(screen);
    await offer(suitPiece(1));
    const { y, height } = part(popup, 'btn_close')!.worldRect();
    safeArea.mockRestore();
    game.resize(screenSize);
    expect(y + height).toBeLessThan(2 * 607);
  });

  it('offers a replaced piece next, or turns it into coins when the box is ticked', async () => {
    await play.newPlayer({ level: 12 });
    await wear(sword(2));
    await offer(sword(6));
    expect(parts(popup, 'newEquip/base_0_up')).toHaveLength(1);
    expect(golden(popup)).toEqual(['Btn_confirm']);
    play.line.loseNext('request');
    await tap(popup, 'Btn_confirm');
    await until(() => inSlot(1) === sword(6), 'the new sword');
    await pass(0.6);
    // Wearing it again would begin an endless circle.
    expect(golden(popup)).toEqual(['Btn_cancel']);
    expect([text(popup, 'newEquip/name'), inSlot(1), onField()]).toEqual(['[优秀]兽骨剑', sword(6), [sword(2)]]);
    expect(text(popup, 'powerNum')).toMatch(/^-\d+$/);

    const { coin: coins } = role.rolebase;
    const worth = strToKv(TableHelper.getConfig('RoleLvCfg', 12)!.EquipResolve);
    await tap(popup, 'autoCompare');
    await tap(popup, 'Btn_confirm');
    await shows('UI_CheckboxTips', '替换后战力将会降低');
    await tap('UI_CheckboxTips', '=替换');
    await closed(popup);
    await pass(0.5);
    // The counter waits for the coins that fly to it.
    expect([role.rolebase.coin - coins, Number(text('UI_Main', 'golds'))]).toEqual([worth[0]!.val, coins]);
    await pass(2);
    expect([Number(text('UI_Main', 'golds')), inSlot(1), onField()]).toEqual([role.rolebase.coin, sword(2), []]);
    expect(item_attribute.Instance!.nowExp).toBe(role.rolebase.baseExp);
  });

  it('asks before a better piece is broken down until told not to, and about a special one every time', async () => {
    await play.newPlayer({ level: 12 });
    await wear(sword(1));
    await offer(suitPiece(1), sword(5));
    await tap(popup, 'Btn_cancel');
    await shows('UI_CheckboxTips', '比当前穿戴的更好');
    await tap('UI_CheckboxTips', 'toggle');
    await tap('UI_CheckboxTips', '=分解');
    await shows('UI_CheckboxTips', '来源特殊');
    expect(play.sent(CMD.CS_EQUIP_DECOMPOSE_REQ)).toBe(0);
    await tap('UI_CheckboxTips', '=分解');
    await pass(1);
    await tap(popup, 'Btn_cancel');
    await closed(popup);
    expect(equipment.getSuitPos(1, 1)).toMatchObject({ active: false });
    await play.signIn();
    expect(equipment._powerLowTips).toBe(true);
  });

  it('a piece that brings a new level is followed by its popup, also when the answer is lost with the connection', async () => {
    await play.newPlayer({ level: 12 });
    await wear(sword(3));
    await offer(sword(1));
    await play.grant({ exp: role.maxExp - 1 });
    play.line.loseNext('reply', CMD.CS_EQUIP_DECOMPOSE_REQ);
    await tap(popup, 'Btn_cancel');
    await shows('UI_LevelUp', '13');
  });

  it('changes nothing on a refusal, and shows the truth after a lost reply', async () => {
    await play.newPlayer({ level: 12 });
    await wear(sword(2));
    await offer(sword(4), sword(5));
    // The server loses the piece behind the popup's back.
    await answered(request('EQUIP_DECOMPOSE', { equipId: equipment.dropArea[0]!.id }));
    await tap(popup, 'Btn_confirm');
    await pass(0.6);
    expect([equipment.dropArea.map(({ configId }) => configId), inSlot(1)]).toEqual([[sword(4), sword(5)], sword(2)]);
    expect(role.showPowerChange).toBe(true);
    expect(await answered(breakDown(equipment.dropArea[0]!).catch(({ code }) => code))).toBeGreaterThan(0);
    expect([equipment.dropArea.length, role._isDecompare]).toEqual([2, 0]);

    await tap(popup, 'btn_close');
    await touch(Object.assign(dropNodeOf(equipment.dropArea[1]!.id)!.node, { siblingIndex: 999 }));
    await tap(popup, 'autoCompare');
    play.controls.swallow('SC_EQUIP_DECOMPOSE_ACK');
    await tap(popup, 'Btn_confirm');
    await play.reconnected();
    await closed(popup);
    await pass(2);
    expect([equipment.dropArea, onField(), inSlot(1), role._isDecompare]).toEqual([[], [], sword(5), 0]);
    await wear(100102);
  });
});

it('the popup lets go of a piece that the automatic mode has broken down meanwhile', async () => {
  await play.newPlayer({ level: 12 });
  await wear(sword(3));
  await offer(sword(1));
  await answered(breakDown(equipment.dropArea[0]!));
  await tap(popup, 'Btn_cancel');
  await closed(popup);
  await wear(100102);

  // The level that it brought shows in the fight power, although the server refused to put it on.
  await offer(100103);
  await play.grant({ exp: role.maxExp - role.rolebase.baseExp - 1 });
  play.line.silence(1);
  void breakDown(equipment.dropArea[0]!);
  await tap(popup, 'Btn_wear');
  await shows('UI_LevelUp', '13');
  await pass(2);
  expect(text('UI_Main', 'powerNum')).toBe(`${role.getPower()}`);
});

it('client and server agree on the fight power of a hundred random pieces', async () => {
  await play.newPlayer({ level: 60 });
  const rows = play.server.game.tables.rows('EquipCfg');
  for (let i = 0; i < 100; i++) {
    play.controls.grant(play.roleId, [{ key: rows[Math.floor(Math.random() * rows.length)]!.Id, value: 1 }]);
    const known = new Set(equipment.dropArea);
    const piece = await until(() => equipment.dropArea.find(one => !known.has(one)), 'the piece');
    const announced = equipment.getPower(piece);
    await answered(equipment.wearEquip(piece));
    expect(role.getPower()).toBe(announced);
  }
  const rates = [...attackRates, ...resistRates, ...otherRates];
  const attributes = equipment.getAttrTotal();
  const raised = rates.map(id => equipment.powerOf({ ...attributes, [id]: (attributes[id] ?? 0) + 50 }));
  expect(Math.min(...raised), 'the power with more of any rate').toBeGreaterThan(role.getPower());
});

it('the automatic mode breaks down what is below its quality, waits at a kept piece and stops with the popup', async () => {
  await play.newPlayer({
    level: 40,
    unlocked: ['automaticFight'],
    items: { stamina: 900 },
    commands: ['anvillevel 8'],
  });
  await pass(2);
  await tap('UI_Main', 'autoModeBtn');
  // A checkbox and its words are one target.
  for (const ticked of [true, false]) {
    await tap('UI_AutoMode', '=挑战券满时停止');
    await pass(0.1);
    expect(equipment.autoMode.challenge).toBe(ticked);
  }
  await tap('UI_AutoMode', 'qualitySelect');
  await tap('UI_AutoMode', 'li_list/=[完美]或以上');
  await tap('UI_AutoMode', 'usePowerNum');
  await tap('UI_AutoMode', 'li_list/=3倍');
  await tipped('铁砧达到12级');
  await pass(0.3);
  await tap('UI_AutoMode', 'usePowerNum');
  await tap('UI_AutoMode', 'li_list/=2倍');
  await tap('UI_AutoMode', 'attrSelect1_1');
  await tap('UI_AutoMode', 'li_list/item_li[2]');
  await tap('UI_AutoMode', 'addSpeed');
  expect(equipment.autoMode).toMatchObject({ quality: 7, usePowerNum: 2, attr1: [0, 112], addSpeed: false });
  if (page('UI_ValuePack_MonthLife')) await tap('UI_ValuePack_MonthLife', 'btn_close');
  await tap('UI_AutoMode', 'btn_start');

  await opened(popup, 300);
  await pass(10);
  expect(play.sent(CMD.CS_EQUIP_DECOMPOSE_REQ)).toBeGreaterThan(0);
  expect(Math.min(...equipment.dropArea.map(({ quality }) => quality))).toBeGreaterThanOrEqual(7);
  expect(equipment.autoModeStart).toBe(true);
  const chests = play.controls.requests().filter(({ id }) => id === CMD.CS_OPEN_CHEST_REQ);
  expect(chests.map(({ message }) => (message as serverproto.CSOpenChestReq).count)).toContain(2);
  await tap(popup, 'btn_close');
  await until(() => !equipment.autoModeStart, 'the automatic mode to stop');

  // Special pieces stay, however high the chosen quality is, and so does the weapon of the first recharge.
  await play.grant({ [sword(1)]: 1, [suitPiece(1)]: 1, 300101: 1 });
  equipment.autoMode.quality = 10;
  await tap('UI_Main', 'autoModeBtn');
  await tap('UI_AutoMode', 'btn_start');
  await opened(popup);
  await pass(5);
  expect(equipment.dropArea.map(({ configId }) => configId)).toEqual([suitPiece(1), 300101]);
});

it('leaves nothing on the ground that the automatic mode has broken down over a line that broke', async () => {
  await play.newPlayer({ level: 58, unlocked: ['automaticFight'], items: { stamina: 900 } });
  equipment.autoMode.quality = 9;
  UI_Main.Instance!.startAutoMode();
  play.line.loseNext('request', CMD.CS_EQUIP_DECOMPOSE_REQ);
  await pass(12);
  UI_Main.Instance!.stopAutoMode();
  await pass(5);
  const waiting = new Set(equipment.dropArea.map(({ id }) => id));
  expect(field()!.dropNodes.filter(({ item }) => !waiting.has(item!.id))).toEqual([]);
});

it('the automatic mode asks for the month card until the player has it, and then speeds up', async () => {
  await play.newPlayer({ level: 40, unlocked: ['automaticFight'] });
  await tap('UI_Main', 'autoModeBtn');
  expect(part('UI_AutoMode', 'locked')).toBeDefined();
  await tap('UI_AutoMode', 'addSpeed');
  await tap('UI_ValuePack_MonthLife', 'btn_purchase');
  await dismiss('UI_GetItem');
  await closed('UI_ValuePack_MonthLife');
  expect(part('UI_AutoMode', 'locked')).toBeUndefined();
  await tap('UI_AutoMode', 'addSpeed');
  expect(equipment.autoMode.addSpeed).toBe(true);
});

it('three active pieces of a suit allow its first effect, which counts while the suit is worn', async () => {
  const cabinet = 'UI_Equipsuit_Wear';
  await play.newPlayer({ level: 40, unlocked: ['suits'] });
  for (const slot of [1, 2, 3]) await wear(suitPiece(slot));
  const byPieces = equipment.suitSkill().map(({ config }) => config.Id);
  expect([byPieces, equipment.suitRedPoint()]).toEqual([[60013], true]);
  const greenParts = () => effectLine(equipment.getSuitInfo(1)[0]!, 3).match(/(?<=>)[^<，]+(?=<\/)/g);
  expect(greenParts()).toEqual(['(3)套装：', '攻强提高5%']);
  await tap('UI_Main', 'root_suit');
  await tap(cabinet, 'btnActive');
  await tipped('集齐3件旅者套装');

  const powers = [role.getPower()];
  await tap(cabinet, 'canActive');
  await tap(cabinet, 'canActive');
  play.controls.swallow('SC_EQUIP_SUIT_ACTIVE_ACK');
  await tap(cabinet, 'canActive');
  await play.reconnected();
  await shows(cabinet, '(3/8)');
  powers.push(role.getPower());
  await tap(cabinet, 'btnActive');
  await shows(cabinet, '已激活');
  expect(role.getPower()).toBe(powers[1]);
  await tap(cabinet, 'btn_wear');
  await tap('UI_CheckboxTips', '=穿戴');
  await shows(cabinet, '脱卸');
  expect(greenParts()).toEqual(['(3)套装：', expect.stringContaining('护甲'), '攻强提高5%']);
  expect(powers[0]! < powers[1]! && powers[1]! < role.getPower()).toBe(true);
  expect([equipment.suitRedPoint(), equipment.getPower()]).toEqual([false, role.getPower()]);

  await tap(cabinet, 'btn_close');
  expect(part('UI_Main', 'item_equipGrid/suitIcon')!.get(Sprite)!.grey).toBe(true);
  await tap('UI_Main', 'root_suit');
  await tap('UI_Equipsuit_Desc', 'btn_change');
  await tap(cabinet, 'btn_down');
  expect([equipment.usedSuitId, role.getPower()]).toEqual([0, powers[1]]);
});

it('celebrates a quality that was never worn, and tells of the first purple piece in words', async () => {
  await play.newPlayer();
  const beams = () =>
    page('Scene_main')!
      .all(Clips)
      .filter(({ node }) => node.name === 'newQuality' && node.active);
  const drop = async (quality: number) => {
    await play.grant({ [sword(quality)]: 1 });
    await pass(0.3);
    return beams().length;
  };
  expect(await drop(1)).toBe(0);
  void UIFramework.push('UI_GetItem', [{ key: 1, value: 1 }]);
  await opened('UI_GetItem');
  expect(await drop(4)).toBe(1);
  await pass(2);
  expect(tips()).toEqual([]);
  await dismiss('UI_GetItem');
  await shows('UI_TopEffect', '首件史诗装备');
  await pass(3);
  expect([beams(), tips()]).toEqual([[], []]);
  // The first one has not been worn when the second falls.
  expect([await drop(4), tips()]).toEqual([1, []]);
  await pass(3);
  const wearFirst = (quality: number) =>
    answered(equipment.wearEquip(equipment.dropArea.find(one => one.quality === quality)!));
  await wearFirst(4);
  expect(await drop(4)).toBe(0);
  // Another piece in its place does not make the quality new again.
  await wearFirst(1);
  expect(await drop(4)).toBe(0);
});
