import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { seededRandom } from '../src/battle/sim/random';
import { EItemId } from '../src/core/Enums';
import { CMD, type MessageOf, type Properties, serverproto } from '../src/net/schema';
import { DAILY_BOSS_KEYS } from './features/bossKeys';
import { chestOf } from './features/chest';
import { growth } from './features/growth';
import { type Amount, amounts, summed } from './features/items';
import * as privileges from './features/privileges';
import type { Tables } from './game/Tables';
import { TestClient } from './testing/TestClient';
import { type TestServer, testServer } from './testing/testServer';
import { held, withRole } from './testing/work';

const { ErrorCode } = serverproto;
const HOUR = 3600;

let server: TestServer;
let tables: Tables;
let client: TestClient;
let players = 0;

beforeAll(async () => {
  server = await testServer({ random: seededRandom(5) });
  ({ tables } = server.game);
});
afterAll(() => server.stop());
beforeEach(async () => {
  client = await TestClient.enter(server.port, `player${++players}`);
});

const base = () => client.last(CMD.SC_ROLE_BASE_INFO_NTF)?.roleBase ?? client.last(CMD.SC_STARTUP_INFO_NTF)!.roleBase!;
const chest = () => client.last(CMD.SC_ROLE_CHEST_NTF)?.chest ?? client.last(CMD.SC_STARTUP_INFO_NTF)!.roleChest!;
/** After everything that the server has sent until now. */
const heard = () => client.ask(CMD.CS_PING_REQ, CMD.SC_PING_ACK);
const grant = (...items: [key: number, value: number][]) => {
  server.controls!.grant(
    client.roleId,
    items.map(([key, value]) => ({ key, value })),
  );
  return heard();
};
const wait = (seconds: number) => {
  server.controls!.moveClock(seconds);
  return heard();
};
const fight = (count = 1, style = 1) => client.ask(CMD.CS_OPEN_CHEST_REQ, CMD.SC_OPEN_CHEST_ACK, { style, count });
const breakDown = (equipId: number) => client.ask(CMD.CS_EQUIP_DECOMPOSE_REQ, CMD.SC_EQUIP_DECOMPOSE_ACK, { equipId });
const plain = (list: readonly object[]) => list.map(entry => ({ ...entry })) as Amount[];

/** Sends a request and gives the names of all that came back, the reply last. */
async function answers<Id extends CMD, Reply extends CMD>(id: Id, reply: Reply, message?: Properties<MessageOf<Id>>) {
  const before = client.received.length;
  const { error } = (await client.ask(id, reply, message)) as { error: number };
  return { error, names: client.names.slice(before) };
}

it('a fight costs stones, leaves a piece and names the next monster before the reply comes', async () => {
  const { cost, id } = chest().npc!;
  const before = client.received.length;
  const reply = await fight();
  expect(client.names.slice(before)).toEqual(['SC_ROLE_CHEST_NTF', 'SC_TASK_CHANGE_NTF', 'SC_OPEN_CHEST_ACK']);
  expect([reply.error, reply.chestKey, chest().chestKey]).toEqual([0, 100 - cost, 100 - cost]);
  expect(chest().dropArea).toEqual(reply.equip);
  expect(chest().npc!.id).toBe(id + 1);
  // The same defeat is not paid for twice, and nothing is opened for it again.
  expect((await fight()).error).toBe(ErrorCode.ERROR_FAIL);
  const [piece] = reply.equip;
  const given = await breakDown(piece!.id);
  expect(plain(given.itemList)).toEqual(amounts(tables.row('RoleLvCfg', 1)!.EquipResolve));
  expect((await breakDown(piece!.id)).error).toBe(ErrorCode.ERROR_ITEM_NOT_FOUND);
  expect((await fight(2)).error).toBe(ErrorCode.ERROR_FAIL);
  await grant([EItemId.stamina, -chest().chestKey]);
  expect((await fight()).error).toBe(ErrorCode.ERROR_RES_NOT_ENOUGH);

  client.command('anvillevel 8');
  await grant([EItemId.stamina, 100]);
  const price = 2 * chest().npc!.cost;
  expect([(await fight(2)).equip.length, chest().chestKey]).toEqual([2, 100 - price]);
});

it('a player who can open several chests at a time gains nothing by choosing the monsters for it', async () => {
  client.command('anvillevel 24');
  await grant([EItemId.stamina, 1000]);
  const costs = new Set<number>();
  for (let kills = 0; kills < 20; kills++) {
    for (const { id } of (await fight(2)).equip) await breakDown(id);
    costs.add(chest().npc!.cost);
  }
  expect([...costs]).toEqual([2]);
});

it('worn equipment adds its attributes; the replaced piece comes back or breaks down', async () => {
  const equip = 100_101;
  await grant([equip, 3]);
  const [first, second, third] = chest().dropArea;
  const power = Number(base().fightPower);
  const wear = (equipId: number) => client.ask(CMD.CS_EQUIP_UP_REQ, CMD.SC_EQUIP_UP_ACK, { equipId });
  expect((await wear(first!.id)).error).toBe(0);
  expect(Number(base().fightPower)).toBeGreaterThan(power);
  expect(client.last(CMD.SC_EQUIP_CHANGE_NTF)!.equipList.map(slot => slot.equip!.id)).toEqual([first!.id]);
  await wear(second!.id);
  expect(chest().dropArea.map(({ id }) => id)).toEqual([third!.id, first!.id]);
  const swapped = await client.ask(CMD.CS_EQUIP_UP_REQ, CMD.SC_EQUIP_DECOMPOSE_ACK, {
    equipId: third!.id,
    autoDecompo: true,
  });
  expect([swapped.error, swapped.itemList.length > 0, chest().dropArea.length]).toEqual([0, true, 1]);
});

it('the main line goes on step by step, and opens functions on its way', async () => {
  const [first, second] = tables.rows('MainTaskCfg');
  const claim = (taskId: number) =>
    answers(CMD.CS_GET_TASK_REWARD_REQ, CMD.SC_GET_TASK_REWARD_ACK, { taskIds: [taskId], taskType: 1 });
  expect((await claim(first!.TaskId)).error).toBe(ErrorCode.ERROR_TASK_REWARDED);
  await fight();
  const task = client.last(CMD.SC_TASK_CHANGE_NTF)!.taskChangeList.find(({ taskId }) => taskId === first!.TaskId);
  expect(task).toMatchObject({ state: 1, taskType: 1 });
  const { error, names } = await claim(first!.TaskId);
  expect(error).toBe(0);
  expect(names.indexOf('SC_MAIN_TASK_CHANGE_NTF')).toBeLessThan(names.indexOf('SC_TASK_CHANGE_NTF'));
  expect(names.at(-1)).toBe('SC_GET_TASK_REWARD_ACK');
  const { itemList } = client.last(CMD.SC_GET_TASK_REWARD_ACK)!;
  expect(plain(itemList)).toEqual(amounts(tables.row('TaskCfg', first!.TaskId)!.Reward));
  expect(client.last(CMD.SC_MAIN_TASK_CHANGE_NTF)!.taskId).toBe(second!.Id);
  const opened = tables.rows('FunUnlockCfg').filter(({ UnlockCond }) => UnlockCond === `1:${first!.Id}`);
  expect(names.filter(name => name === 'SC_FUN_UNLOCK_NTF')).toHaveLength(opened.length);
  expect((await claim(first!.TaskId)).error).toBe(ErrorCode.ERROR_TASK_REWARDED);
});

it.each([
  ['step', 'MainTaskCfg', 3],
  ['task', 'TaskCfg', 2],
] as const)('a main line whose %s has left the tables goes on', async (_what, table, place) => {
  const steps = tables.rows('MainTaskCfg');
  client.command(`setmtask ${steps[2]!.Id}`);
  await client.ask(CMD.CS_PING_REQ, CMD.SC_PING_ACK);
  const row = tables.row.bind(tables);
  const { Id, TaskId } = steps[2]!;
  const replaced = { ...steps[2]!, TaskId: steps[3]!.TaskId };
  const gone = vi.spyOn(tables, 'row').mockImplementation((name, id) => {
    if (name === 'MainTaskCfg' && id === Id) return (table === name ? undefined : replaced) as never;
    return name === 'TaskCfg' && id === TaskId ? undefined : row(name, id);
  });
  const back = await TestClient.enter(server.port, client.openId);
  const { roleMainTask, roleTask } = back.last(CMD.SC_STARTUP_INFO_NTF)!;
  gone.mockRestore();
  expect(roleMainTask!.taskId).toBe(steps[place]!.Id);
  expect(roleTask!.taskList.filter(({ taskType }) => taskType === 1)).toMatchObject([{ taskId: steps[3]!.TaskId }]);
});

it('a player beyond the last levels of tables that have become shorter gets what the last ones bring', async () => {
  withRole(server, client.roleId, ({ role }) => {
    chestOf(role).level = 99;
    growth(role).level = 999;
  });
  const [piece] = (await fight()).equip;
  const { EquipResolve } = tables.rows('RoleLvCfg').at(-1)!;
  expect(plain((await breakDown(piece!.id)).itemList)).toEqual(amounts(EquipResolve));
});

it('a player who has finished the main line goes on with what a new version appends', async () => {
  const [first, second] = tables.rows('MainTaskCfg');
  const row = tables.row.bind(tables);
  const short = vi.spyOn(tables, 'row').mockImplementation((name, id) => {
    const found = row(name, id);
    return name === 'MainTaskCfg' && id === first!.Id ? ({ ...found, FollowTask: 0 } as never) : found;
  });
  await fight();
  await client.ask(CMD.CS_GET_TASK_REWARD_REQ, CMD.SC_GET_TASK_REWARD_ACK, { taskIds: [first!.TaskId], taskType: 1 });
  const mainLine = async () => {
    const { roleMainTask, roleTask } = (await TestClient.enter(server.port, client.openId)).last(
      CMD.SC_STARTUP_INFO_NTF,
    )!;
    return [roleMainTask!.taskId, ...roleTask!.taskList.flatMap(task => (task.taskType === 1 ? task.taskId : []))];
  };
  expect(await mainLine()).toEqual([0]);
  short.mockRestore();
  expect(await mainLine()).toEqual([second!.Id, second!.TaskId]);
});

it('experience raises the level up to the cap of the job stage; promotion lets it go on', async () => {
  client.command('fununlock 28');
  await grant([EItemId.exp, 1_000_000]);
  const cap = tables.rows('TransferCfg')[0]!.LvMax;
  expect(base().baseLevel).toBe(cap);
  expect(client.last(CMD.SC_BASE_LEVEL_UP_NTF)).toMatchObject({ newLevel: cap, oldLevel: 1 });
  const promote = () => client.ask(CMD.CS_TRANSFER_JOB_REQ, CMD.SC_TRANSFER_JOB_ACK);
  expect((await promote()).error).toBe(ErrorCode.ERROR_HERO_CHANGE_JOB_CONDITION_FAILED);
  await grant([EItemId.stamina, 10_000]);
  client.command('skiprl 30010');
  const done = () => base().jobTask.every(id => states.get(id));
  const states = new Map<number, number>();
  while (!done()) {
    for (const { id } of (await fight()).equip) await breakDown(id);
    for (const { message } of client.received.splice(0, client.received.length - 5)) {
      for (const { taskId, state } of (message as Partial<serverproto.SCTaskChangeNtf>).taskChangeList ?? []) {
        states.set(taskId, state);
      }
    }
  }
  const reply = await promote();
  expect([reply.error, reply.itemList.length > 0, base().jobStage]).toEqual([0, true, 2]);
  expect(base().baseLevel).toBeGreaterThan(cap);

  // Each stage is stronger than the former one.
  const hitPoints = () => base().battleAttrList.find(({ key }) => key === serverproto.Attr.BaseMaxHp)!.value;
  const before = hitPoints();
  client.command('setjs 3');
  await heard();
  const [second, third] = tables.rows('TransferCfg').slice(1);
  expect(hitPoints() - before).toBe(third!.baseMaxHp - second!.baseMaxHp);
});

it('levels are passed one after the other and pay once', async () => {
  const [first, second] = tables.rows('LevelCfg');
  const start = (levelId: number) =>
    client.ask(CMD.CS_RISK_BAT_START_REQ, CMD.SC_RISK_BAT_START_ACK, { levelId }).then(({ error }) => error);
  const pass = (levelId: number) =>
    client.ask(CMD.CS_RISK_BAT_LEVEL_REW_REQ, CMD.SC_RISK_BAT_LEVEL_REW_ACK, { levelId });
  expect(await start(first!.Id)).toBe(ErrorCode.ERROR_FAIL);
  client.command('fununlock 1');
  expect(await start(second!.Id)).toBe(ErrorCode.ERROR_BATTLE_LEVEL_INVALID);
  expect((await pass(first!.Id)).error).toBe(ErrorCode.ERROR_BATTLE_LEVEL_INVALID);
  expect(await start(first!.Id)).toBe(0);
  expect(plain((await pass(first!.Id)).itemList)).toEqual(amounts(first!.LevelReward));
  expect(client.last(CMD.SC_ROLE_RISK_BATTLE_NTF)!.riskBattle).toMatchObject({ levelId: first!.Id });
  expect((await pass(first!.Id)).error).toBe(ErrorCode.ERROR_BATTLE_LEVEL_INVALID);
  const chapter = tables.rows('LevelCfg').find(({ ChapReward }) => ChapReward)!;
  const claim = () => client.ask(CMD.CS_RISK_BAT_CHAPT_REW_REQ, CMD.SC_RISK_BAT_CHAPT_REW_ACK, { levelId: chapter.Id });
  expect((await claim()).error).toBe(ErrorCode.ERROR_BATTLE_LEVEL_INVALID);
  client.command(`skiprl ${chapter.Id}`);
  expect(plain((await claim()).itemList)).toEqual(amounts(chapter.ChapReward));
  expect((await claim()).error).toBe(ErrorCode.ERROR_TASK_REWARDED);
});

it('idle time pays its rate, at most for a day, and chests arrive by the hour', async () => {
  client.command('fununlock 1');
  const claim = (typ: number) => client.ask(CMD.CS_HANGING_REWARD_REQ, CMD.SC_HANGING_REWARD_ACK, { typ });
  expect((await claim(3)).error).toBe(ErrorCode.ERROR_HANGING_TIME_NOT_ENOUGH);
  expect((await claim(1)).error).toBe(ErrorCode.ERROR_HANGING_BOX_CANNOT_GET);
  await wait(2 * HOUR + 60);
  expect(client.last(CMD.SC_HANGING_BOX_NTF)).toMatchObject({ boxCount: 2 });
  const rate = amounts(tables.rows('LevelCfg')[0]!.HangingEfficiency);
  const times = (factor: number) => rate.map(({ key, value }) => ({ key, value: value * factor }));
  const unit = (2 * HOUR + 60) / 300;
  expect(plain((await claim(2)).rewardList)).toEqual(
    times(unit).map(({ key, value }) => ({ key, value: Math.floor(value) })),
  );
  expect((await claim(1)).rewardList.length).toBeGreaterThan(0);
  await wait(100 * HOUR);
  expect(plain((await claim(2)).rewardList)).toEqual(times(288));
  // Half a minute brings nothing yet, and is not lost when chests are claimed with them.
  await wait(30);
  await claim(3);
  await wait(20);
  expect(plain((await claim(2)).rewardList)).toContainEqual({ key: 1, value: 1 });
  // Claiming every other minute brings no less than waiting.
  const claimed: Amount[] = [];
  for (let time = 0; time < HOUR; time += 120) {
    await wait(120);
    claimed.push(...plain((await claim(2)).rewardList));
  }
  for (const { key, value } of times(12)) {
    expect(summed(claimed).find(item => item.key === key)?.value).toBeGreaterThanOrEqual(value);
  }

  const fast = () => client.ask(CMD.CS_HANGING_FIND_SPD_UP_REQ, CMD.SC_HANGING_FIND_SPD_UP_ACK);
  expect((await fast()).error).toBe(ErrorCode.ERROR_RES_NOT_ENOUGH);
  // The chests may have held some crystals.
  await grant([EItemId.spar, 600 - Number(base().spar)]);
  for (const left of [500, 300, 0]) {
    expect(plain((await fast()).rewardList)).toEqual(times(12));
    expect(Number(base().spar)).toBe(left);
  }
  expect((await fast()).error).toBe(ErrorCode.ERROR_HANGING_COUNT_NOT_ENOUGH);
  await wait(24 * HOUR);
  expect(client.last(CMD.SC_HANGING_BOX_NTF)).toMatchObject({ findCount: 3 });
});

it("a role's first monster falls at the one tap that the guide allows", async () => {
  for (let i = 0; i < 8; i++) {
    const newcomer = await TestClient.enter(server.port, `newcomer${i}`);
    expect(newcomer.last(CMD.SC_STARTUP_INFO_NTF)!.roleChest!.npc).toMatchObject({ cost: 1 });
  }
});

it('a new name costs a card, suits the rules and belongs to one role only', async () => {
  const rename = (name: string) =>
    client.ask(CMD.CS_RENAME_REQ, CMD.SC_RENAME_ACK, { name }).then(({ error }) => error);
  expect(await rename('星野小熊')).toBe(ErrorCode.ERROR_RENAME_ITEM_NOT_ENOUGH);
  await grant([EItemId.renameTicket, 3]);
  expect(await rename('星野的七个小熊')).toBe(ErrorCode.ERROR_RENAME_NAME_LEN_ERROR);
  expect(await rename('a b')).toBe(ErrorCode.ERROR_RENAME_NAME_INVALID);
  expect(await rename('官方客服')).toBe(ErrorCode.ERROR_RENAME_NAME_INVALID);
  expect(await rename('星野小熊')).toBe(0);
  expect(base().nickName).toBe('星野小熊');
  expect(client.last(CMD.SC_ITEM_CHANGE_NTF)!.itemList).toMatchObject([{ configId: 109, num: 2 }]);
  const former = client;
  client = await TestClient.enter(server.port, 'copycat');
  await grant([EItemId.renameTicket, 1]);
  expect(await rename('星野小熊')).toBe(ErrorCode.ERROR_RENAME_NAME_REPEAT);
  await former.ask(CMD.CS_RENAME_REQ, CMD.SC_RENAME_ACK, { name: '银河小熊' });
  expect(await rename('星野小熊')).toBe(0);
});

it.each([
  ['xingye666', 'XINGYE666', ErrorCode.ERROR_GIFT_CODE_USED],
  ['XINGYE666', 'XINGYE888', ErrorCode.ERROR_GIFT_CODE_REUSE],
  ['KAIFU2026', 'constructor', ErrorCode.ERROR_GIFT_CODE_NOT_FOUND],
  ['KAIFU2026', 'CESHI2025', ErrorCode.ERROR_GIFT_CODE_OUTDATE],
])('the code %s brings a present, %s after it none', async (first, second, error) => {
  const redeem = (giftCode: string) => client.ask(CMD.CS_GIFT_REWARD_REQ, CMD.SC_GIFT_REWARD_ACK, { giftCode });
  expect((await redeem(first)).rewardList.length).toBeGreaterThan(0);
  expect((await redeem(second)).error).toBe(error);
});

it('heads are unlocked with their items, some for a week only; every frame strengthens, worn or not', async () => {
  const unlock = (headId: number) =>
    client.ask(CMD.CS_HEAD_UNLOCK_REQ, CMD.SC_HEAD_UNLOCK_ACK, { unlockType: 1, headId });
  const wear = (headId: number) => client.ask(CMD.CS_HEAD_ID_SET_REQ, CMD.SC_HEAD_ID_SET_ACK, { headId });
  expect((await wear(500)).error).toBe(ErrorCode.ERROR_HEAD_NO_ACTIVATE);
  expect((await unlock(500)).error).toBe(ErrorCode.ERROR_RES_NOT_ENOUGH);
  await grant([500, 1]);
  expect([(await unlock(500)).error, (await wear(500)).error]).toEqual([0, 0]);
  const shown = () => client.last(CMD.SC_HEAD_INFO_CHANGE_NTF)!.roleHead!.headInfo!;
  expect([shown().headId, shown().headList.length]).toEqual([500, 2]);
  await wait(168 * HOUR + 1);
  expect([shown().headId, shown().headList.length]).toEqual([401, 1]);

  await grant([501, 2], [302, 1], [304, 1]);
  const breakUp = (itemId: number) =>
    client.ask(CMD.CS_HEAD_ITEM_RESOLVE_REQ, CMD.SC_HEAD_ITEM_RESOLVE_ACK, { itemId });
  expect((await breakUp(501)).error).toBe(ErrorCode.ERROR_HEAD_NOT);
  expect([(await unlock(501)).error, (await unlock(501)).error]).toEqual([0, ErrorCode.ERROR_HEAD_ACTIVATE]);
  const { Resolve } = tables.row('HeadCfg', 501)!;
  expect(plain((await breakUp(501)).rewardList)).toEqual(amounts(Resolve));
  expect((await breakUp(501)).error).toBe(ErrorCode.ERROR_HEAD_NOT);
  const strength = () =>
    [22, 24].map(attribute => Number(base().battleAttrList!.find(({ key }) => key === attribute)!.value));
  expect(strength()).toEqual([0, 0]);
  for (const headFrameId of [302, 304]) {
    await client.ask(CMD.CS_HEAD_UNLOCK_REQ, CMD.SC_HEAD_UNLOCK_ACK, { unlockType: 2, headFrameId });
  }
  expect(strength()).toEqual([20, 20]);
});

it('a summoned boss comes for a key and leaves a piece of its suit', async () => {
  const summon = (configId: number) =>
    client.ask(CMD.CS_CHEST_SUM_MONSTER_REQ, CMD.SC_CHEST_SUM_MONSTER_ACK, { style: 2, configId });
  expect((await summon(1)).error).toBe(ErrorCode.ERROR_FAIL);
  client.command('fununlock 21');
  expect((await summon(2)).error).toBe(ErrorCode.ERROR_BOSS_PRE_BOSS_CHALLENGE);
  expect((await summon(1)).error).toBe(0);
  expect(chest()).toMatchObject({ bossKey: 0, boss: { configId: tables.row('ChallengebossCfg', 1)!.BOSSID } });
  expect((await fight(1, 1)).error).toBe(ErrorCode.ERROR_FAIL);
  const { equip, item } = await fight(1, 2);
  expect(equip.filter(({ suitId }) => suitId === 1)).toHaveLength(1);
  expect(item).toMatchObject([{ key: 26, value: 10 }]);
  // The anvil's first level is sure to bring one mythic piece besides the six of its chest.
  expect([equip.length, equip.filter(({ quality }) => quality === 6).length]).toEqual([8, 1]);
  expect([chest().boss, chest().bossChallengeList]).toEqual([null, [1]]);
  // Only the first key is a gift.
  for (const { id } of chest().dropArea) await breakDown(id);
  expect((await summon(1)).error).toBe(ErrorCode.ERROR_RES_NOT_ENOUGH);
  client.command('addboexp 2500');
  expect((await summon(2)).error).toBe(ErrorCode.ERROR_ROLE_LEVEL_NOT_ENOUGH);
  expect((await summon(1)).error).toBe(0);
  expect(chest().bossKey).toBe(1);
  client.command('addboexp 9000');
  await heard();
  expect(chest().bossKey).toBe(3);
});

it('a month card brings its boss keys once a day, past the cap', async () => {
  const card = vi.spyOn(privileges, 'privilege').mockImplementation((_, id) => (id === DAILY_BOSS_KEYS ? 2 : 0));
  await wait(1);
  await wait(1);
  expect(chest().bossKey).toBe(2);
  await wait(24 * HOUR);
  expect(chest().bossKey).toBe(4);
  card.mockRestore();
});

it('pieces bring heroes in; the chosen one is shown and fights', async () => {
  client.command('fununlock 23');
  const hero = 110002;
  const raise = () => client.ask(CMD.CS_HERO_LEVEL_UP_REQ, CMD.SC_HERO_LEVEL_UP_ACK, { configId: hero });
  expect((await raise()).error).toBe(ErrorCode.ERROR_RES_NOT_ENOUGH);
  const [{ key, value }] = amounts(tables.row('HeroCfg', hero)!.CardPiece) as [Amount];
  await grant([key, value], [EItemId.fame, 10_000]);
  const health = () => Number(base().battleAttrList.find(({ key }) => key === serverproto.Attr.BaseMaxHp)!.value);
  const before = health();
  expect((await raise()).error).toBe(0);
  // At the hero's first level only the first passive counts, and that one does not raise health.
  expect(health()).toBe(before);
  const reward = (configId: number) =>
    client.ask(CMD.CS_HERO_POINT_REWARD_REQ, CMD.SC_HERO_POINT_REWARD_ACK, { configId });
  // The hero brings the points for one reward.
  expect([(await reward(1)).error, (await reward(2)).error]).toEqual([0, ErrorCode.ERROR_FAIL]);
  const renown = held(server, client, EItemId.fame);
  for (let level = 1; level < 5; level++) expect((await raise()).error).toBe(0);
  expect((await raise()).error).toBe(ErrorCode.ERROR_HERO_NEED_ADVANCE);
  const { Quality } = tables.row('HeroCfg', hero)!;
  const levels = tables.rows('HeroLvCfg').filter(row => row.Quality === Quality && row.Level < 5);
  const [price] = summed(levels.flatMap(({ Cost }) => amounts(Cost)));
  expect(renown - held(server, client, EItemId.fame)).toBe(price!.value);
  const advance = async () =>
    (await client.ask(CMD.CS_HERO_STAGE_UP_REQ, CMD.SC_HERO_STAGE_UP_ACK, { configId: hero })).error;
  expect(await advance()).toBe(ErrorCode.ERROR_RES_NOT_ENOUGH);
  const [pieces] = amounts(tables.find('HeroStageCfg', { HeroId: hero, StageLv: 1 })!.Cost);
  await grant([pieces!.key, pieces!.value]);
  expect([await advance(), held(server, client, pieces!.key)]).toEqual([0, 0]);
  await client.ask(CMD.CS_HERO_BATTLE_REQ, CMD.SC_HERO_BATTLE_ACK, { configId: hero, opt: true });
  expect(base()).toMatchObject({ heroId: hero, fashionId: hero });
  expect(client.last(CMD.SC_ROLE_HERO_CHANGE_NTF)!.hero).toMatchObject({
    battleHero: hero,
    heroData: { [hero]: { level: 5, stage: 2 } },
  });
});

it('bosses of the ladder are beaten in turn; sweeps of the last one cost ever more until the next day', async () => {
  const challenge = () => client.ask(CMD.CS_BOSS_CHALLENGE_REQ, CMD.SC_BOSS_CHALLENGE_ACK);
  const report = (battleResult: boolean) =>
    client.ask(CMD.CS_BOSS_CHALLENGE_REWARD_REQ, CMD.SC_BOSS_CHALLENGE_REWARD_ACK, { battleResult });
  const sweep = (style: number) => client.ask(CMD.CS_BOSS_SWAP_REQ, CMD.SC_BOSS_SWAP_ACK, { style });
  expect((await challenge()).error).toBe(ErrorCode.ERROR_FAIL);
  client.command('fununlock 5');
  expect(await sweep(0)).toMatchObject({ error: ErrorCode.ERROR_CHALLENGE_TIME_LIMIT, adSwapCount: 2 });
  expect((await report(true)).error).toBe(ErrorCode.ERROR_FAIL);
  await challenge();
  expect((await report(false)).curLevel).toBe(1);
  await challenge();
  const boss = tables.row('BossLvCfg', 1)!;
  const won = await report(true);
  expect([won.curLevel, plain(won.itemList)]).toEqual([2, amounts(boss.LevelReward)]);
  expect((await challenge()).error).toBe(ErrorCode.ERROR_ROLE_LEVEL_NOT_ENOUGH);

  expect(plain((await sweep(0)).itemList)).toEqual(amounts(boss.SwapReward));
  const price = amounts(boss.SwapCost)[1]!.value;
  const before = Number(base().spar);
  expect((await sweep(0)).swapCount).toBe(4);
  expect(Number(base().spar)).toBe(before - price);
  expect(await sweep(1)).toMatchObject({ swapCount: 4, adSwapCount: 1 });
  await wait(24 * HOUR);
  expect(client.last(CMD.SC_BOSS_INFO_CHANGE_NTF)).toMatchObject({ leftSwapCount: 6, totalSwapCount: 6 });
});

it('boxes are opened, and of some the player chooses the content', async () => {
  await grant([151, 2], [EItemId.supplyBox, 3], [EItemId.renameTicket, 1], [EItemId.partnerToken, 1], [802, 1]);
  const stacks = () => client.last(CMD.SC_ITEM_CHANGE_NTF)!.itemList;
  const [coins, choice, card, token, forLaterLevels] = stacks().map(({ id }) => id);
  const use = (itemId: number, itemNum: number, itemIdxList: number[] = []) =>
    client.ask(CMD.CS_USE_ITEM_REQ, CMD.SC_USE_ITEM_ACK, { item: [{ itemId, itemNum, itemIdxList }] });
  expect((await use(coins!, 3)).error).toBe(ErrorCode.ERROR_RES_NOT_ENOUGH);
  expect((await use(coins!, 2)).itemList).toMatchObject([{ key: 1 }]);
  expect(stacks()).toMatchObject([{ id: coins, num: 0 }]);
  expect((await use(coins!, 1)).error).toBe(ErrorCode.ERROR_ITEM_NOT_FOUND);
  const [, second] = amounts(tables.row('ItemCfg', 152)!.ComposeItem);
  expect(plain((await use(choice!, 2, [1])).itemList)).toEqual([{ key: second!.key, value: 2 * second!.value }]);
  expect((await use(choice!, 1, [99])).error).toBe(ErrorCode.ERROR_FAIL);
  expect((await use(card!, 1)).error).toBe(ErrorCode.ERROR_FAIL);
  expect((await use(forLaterLevels!, 1)).error).toBe(ErrorCode.ERROR_USEITEM_ROLE_LEVEL_NOT_ENOUGH);
  // What partners like to be given.
  const [gift] = plain((await use(token!, 1)).itemList);
  expect([110, 111, 112, 113, 114, 115, 116, 117]).toContain(gift!.key);
  // Each box is drawn for itself: a single one holds 5000 coins at most.
  await grant([151, 11]);
  expect(Number((await use(stacks()[0]!.id, 11)).itemList[0]!.value)).toBeGreaterThan(5000);
});
