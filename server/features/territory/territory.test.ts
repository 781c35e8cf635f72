import { afterEach, expect, it } from 'vitest';
import { seededRandom } from '../../../src/battle/sim/random';
import { EItemId, EUnlockId, PayGoodsType } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { prepareRole, type RoleSetup } from '../../testing/prepareRole';
import { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { caughtUp, held, moveToMorning, withRole, withWorld } from '../../testing/work';
import { residentsOf } from '../players';
import { homeOf } from './carts';
import { estateOf } from './state';

const { ErrorCode } = serverproto;
const ROBOT = '1003';
/** Forty stamina; one fresh worker pulls it from the middle in 240 seconds, and three may pull. */
const STAMINA = 1003;

let server: TestServer;
afterEach(() => server.stop());

const seconds = (count: number) => server.controls!.moveClock(Math.ceil(count));

/** At six in the morning. */
async function start(residents = false): Promise<void> {
  server = await testServer({ residents, random: seededRandom(1) });
  moveToMorning(server, 'nextWeek');
}

const look = (who: TestClient, uid = who.roleId) =>
  who.ask(CMD.CS_ROLE_HOME_INFO_REQ, CMD.SC_ROLE_HOME_INFO_ACK, { uid });
const base = async (who: TestClient) => (await look(who)).homeBase!;
const cartIds = async (who: TestClient) => (await look(who)).homeRes.map(({ resId }) => resId);
const move = async (who: TestClient, target: string, resId: number, gatherCount: number) =>
  (await who.ask(CMD.CS_ROLE_HOME_GATHER_RES_REQ, CMD.SC_ROLE_HOME_GATHER_RES_ACK, { target, resId, gatherCount }))
    .error;
const refresh = async (who: TestClient, style: number) =>
  (await who.ask(CMD.CS_ROLE_HOME_RES_REFRESH_REQ, CMD.SC_ROLE_HOME_RES_REFRESH_ACK, { style })).error;
const collect = async (who: TestClient) =>
  (await who.ask(CMD.CS_ROLE_HOME_GATHER_ITEM_REQ, CMD.SC_ROLE_HOME_GATHER_ITEM_ACK)).gatherItem;
const explore = (who: TestClient) => who.ask(CMD.CS_ROLE_HOME_EXPLORE_REQ, CMD.SC_ROLE_HOME_EXPLORE_ACK);
const log = async (who: TestClient) =>
  (await who.ask(CMD.CS_ROLE_HOME_GATHER_RECORD_REQ, CMD.SC_ROLE_HOME_GATHER_RECORD_ACK)).data;

/** Orders and pays; gives the error code. */
async function order(who: TestClient, shopType: number, goodsId: number): Promise<number> {
  const reply = await who.ask(CMD.CS_PAY_INFO_GET_REQ, CMD.SC_PAY_INFO_GET_ACK, { shopType, goodsId, count: 1 });
  if (reply.price) server.controls!.confirmPayment(String(reply.cpOrderId));
  return reply.error;
}

/** Loads all carts of a home with the same and gives their ids. */
const stock = (id: string, itemId = STAMINA) =>
  withWorld(server, world => homeOf(world, id).carts.map(cart => Object.assign(cart, { itemId }).resId));

async function player(account: string, setup: RoleSetup = { commands: ['homeworkers 4'] }): Promise<TestClient> {
  const client = await prepareRole(server, account, { level: 30, unlocked: ['territory'], ...setup });
  await look(client);
  return client;
}

it('runs one race for two players, ends it while both are away, and brings every worker home', async () => {
  await start();
  let [ann, bob] = [await player('ann'), await player('bob')];
  const home = ann.roleId;
  const [cart = 0] = stock(home);
  const seenBy = async (who: TestClient) => {
    await caughtUp(who);
    const { win, positionPer, gatherStart, gatherEnd } = who.last(CMD.SC_ROLE_HOME_RES_NTF)!.homeRes[0]!;
    return { win, positionPer, seconds: Number(gatherEnd) - Number(gatherStart) };
  };
  await move(ann, home, cart, 1);
  expect(await seenBy(ann)).toEqual({ win: 0, positionPer: 1, seconds: 240 });

  seconds(120);
  bob.send(CMD.CS_ROLE_HOME_WATCH_REQ, { target: home });
  await move(bob, home, cart, 1);
  // The owner wins the tie.
  expect(await seenBy(bob)).toMatchObject({ win: 0, positionPer: expect.closeTo(0.5, 1) });
  await move(bob, home, cart, 1);
  const turned = await seenBy(bob);
  expect(turned).toMatchObject({ win: 1, seconds: expect.closeTo(270, -1.3) });
  expect(await seenBy(ann)).toEqual(turned);

  await Promise.all([ann.close(), bob.close()]);
  seconds(600);
  [ann, bob] = [await player('ann'), await player('bob')];
  expect(await base(ann)).toMatchObject({ idleGatherCount: 4, totalGatherCount: 0 });
  expect(await base(bob)).toMatchObject({ idleGatherCount: 4, totalGatherCount: 1 });
  expect([await collect(ann), await collect(bob), await collect(bob)]).toEqual([{}, { 4: 40 }, {}]);
  expect(bob.last(CMD.SC_STARTUP_INFO_NTF)!.roleHome!.point).toBe(5);
  expect((await log(ann)).map(({ gatherId }) => String(gatherId))).toEqual([bob.roleId]);
  expect((await explore(ann)).att.map(({ homeId }) => String(homeId))).toEqual([bob.roleId]);
  // The cart that took the slot is another one.
  expect(await move(bob, home, cart, 1)).toBe(ErrorCode.ERROR_HOME_IDX_ERR);
});

it('lets workers who went out tired pull at full speed from five o’clock on', async () => {
  await start();
  const ann = await player('ann', { commands: ['homeworkers 4', 'homefatigue 200'] });
  // Speed crystals, for which one fresh worker needs 40 minutes and a tired one over five days.
  const [cart = 0] = stock(ann.roleId, 4003);
  await move(ann, ann.roleId, cart, 1);
  await ann.close();
  moveToMorning(server, 'nextDay');
  const back = await TestClient.enter(server.port, 'ann');
  expect(await base(back)).toMatchObject({ idleGatherCount: 4, totalGatherCount: 1 });
});

it('lets a new level speed up workers who pull already, at home and abroad, and slow nobody down', async () => {
  await start();
  const [ann, bob] = [
    await player('ann', { items: { homematerials: 10 }, commands: ['homeworkers 4'] }),
    await player('bob'),
  ];
  const places = [ann.roleId, ann.roleId, bob.roleId];
  const carts = [stock(ann.roleId)[0]!, stock(ann.roleId)[1]!, stock(bob.roleId)[0]!];
  await move(ann, places[0]!, carts[0]!, 1);
  ann.command('homefatigue 101');
  for (const i of [1, 2]) await move(ann, places[i]!, carts[i]!, 1);
  const minutes = async () =>
    (await look(ann)).gatherAction
      .map(({ homeRes }) => Math.round((Number(homeRes!.gatherEnd) - Number(homeRes!.gatherStart)) / 60))
      .sort((a, b) => a - b);
  expect(await minutes()).toEqual([4, 800, 800]);
  await ann.ask(CMD.CS_ROLE_HOME_LEVEL_UP_REQ, CMD.SC_ROLE_HOME_LEVEL_UP_ACK);
  expect(await minutes()).toEqual([4, 16, 16]);
});

it('refuses moves that break a rule, and leaves carts and workers as they were', async () => {
  await start();
  const [ann, bob, cat] = [await player('ann'), await player('bob'), await player('cat', {})];
  const newcomer = await prepareRole(server, 'newcomer');
  const home = ann.roleId;
  await refresh(ann, 1);
  stock(home);
  const { homeRes } = await look(ann);
  const special = homeRes.find(({ onlyOwner }) => onlyOwner)!.resId;
  const [raided = 0, free = 0] = homeRes.map(({ resId }) => resId).filter(id => id !== special);
  await move(bob, home, raided, 2);
  const state = () => Promise.all([look(ann), look(bob), look(cat)]);
  const before = await state();

  for (const [who, target, cart, change, error] of [
    [cat, '999999', free, 1, ErrorCode.ERROR_HOME_NOT_EXIST],
    [cat, newcomer.roleId, 1, 1, ErrorCode.ERROR_HOME_NOT_EXIST],
    [cat, home, 999, 1, ErrorCode.ERROR_HOME_IDX_ERR],
    [cat, home, free, 0, ErrorCode.ERROR_HOME_PARAM_ERR],
    [cat, home, free, 2, ErrorCode.ERROR_HOME_GATHER_NOT_ENOUGH],
    [cat, home, special, 1, ErrorCode.ERROR_HOME_IS_ONLY],
    [cat, home, raided, 1, ErrorCode.ERROR_HOME_ALREADY_LOOT],
    [bob, home, free, 1, ErrorCode.ERROR_HOME_ALREADY_LOOT],
    [bob, home, raided, 2, ErrorCode.ERROR_HOME_OVER_MAX],
    [bob, home, free, -1, ErrorCode.ERROR_HOME_NOT_LOOT],
    [bob, home, raided, -3, ErrorCode.ERROR_HOME_PARAM_ERR],
    [cat, home, raided, -1, ErrorCode.ERROR_HOME_ONLY_RECALL_ERR],
    [ann, home, raided, -1, ErrorCode.ERROR_HOME_ONLY_RECALL_ERR],
  ] as const) {
    expect(await move(who, target, cart, change), `${who.openId} moves ${change} at ${cart}`).toBe(error);
  }
  expect(await move(newcomer, home, free, 1)).not.toBe(0);
  expect(await state()).toEqual(before);

  // A recall frees the visitor for another cart, and the first race never ends.
  expect([await move(bob, home, raided, -2), await move(bob, home, free, 1)]).toEqual([0, 0]);
  seconds(600);
  expect(await collect(bob)).toEqual({ 4: 40 });
  expect(await cartIds(ann)).toContain(raided);
});

it('replaces only idle carts: once a day for free, then for gold, and by itself at noon', async () => {
  await start();
  const ann = await player('ann', { commands: ['homefatigue 500'], items: { coin: 600 } });
  const gold = held(server, ann, EItemId.coin);
  let before = stock(ann.roleId);
  // An exhausted worker needs all day.
  await move(ann, ann.roleId, before[0]!, 1);
  const kept = async () => {
    const former = before;
    before = await cartIds(ann);
    return before.filter(id => former.includes(id)).length;
  };
  expect([await refresh(ann, 0), await kept(), held(server, ann, EItemId.coin)]).toEqual([0, 1, gold]);
  expect([await refresh(ann, 0), await kept(), held(server, ann, EItemId.coin)]).toEqual([0, 1, gold - 500]);
  for (const style of [0, 7]) expect(await refresh(ann, style)).not.toBe(0);
  expect([await kept(), (await base(ann)).resRefresh]).toEqual([5, 2]);
  seconds(6 * 3600 + 60);
  expect(await kept()).toBe(1);
  seconds(17 * 3600);
  expect(await base(ann)).toMatchObject({ resRefresh: 0, totalGatherCount: 0 });
});

it('gives two special carts a day, which vanish after two minutes or with a recall', async () => {
  await start();
  const ann = await player('ann', { commands: ['homelevel 10'] });
  const special = async () => (await look(ann)).homeRes.find(({ onlyOwner }) => onlyOwner);
  await refresh(ann, 1);
  const { itemId, resId } = (await special())!;
  const { tables } = server.game;
  expect(tables.row('HomeGatherCfg', itemId)!.ResLv).toBe(tables.row('HomeLvCfg', 10)!.LvMax);
  await move(ann, ann.roleId, resId, 1);
  seconds(130);
  expect((await special())?.resId).toBe(resId);
  await move(ann, ann.roleId, resId, -1);
  expect(await special()).toBeUndefined();

  expect(await refresh(ann, 1)).toBe(0);
  seconds(130);
  expect(await refresh(ann, 1)).not.toBe(0);
  expect(await special()).toBeUndefined();
});

it('sells workers and levels at their prices up to the last', async () => {
  await start();
  const all = 30 + 300 + 600 + 900 + 1200 + 4 * 3000;
  const ann = await player('ann', { items: { beastbones: all + 3000, homematerials: 11 } });
  const hire = async () => (await ann.ask(CMD.CS_ROLE_HOME_BUY_GATHER_REQ, CMD.SC_ROLE_HOME_BUY_GATHER_ACK)).error;
  const build = async () => (await ann.ask(CMD.CS_ROLE_HOME_LEVEL_UP_REQ, CMD.SC_ROLE_HOME_LEVEL_UP_ACK)).error;
  for (let workers = 1; workers < 10; workers++) expect(await hire()).toBe(0);
  expect([await hire(), held(server, ann, EItemId.beastbones)]).toEqual([ErrorCode.ERROR_HOME_OVER_MAX, 3000]);
  expect(await build()).toBe(0);
  expect(await build()).not.toBe(0);
  expect(await base(ann)).toMatchObject({ gatherCount: 10, level: 2 });
  const top = server.game.tables.rows('HomeLvCfg').length;
  ann.command(`homelevel ${top}`);
  expect(await build()).not.toBe(0);
  expect((await base(ann)).level).toBe(top);
});

it('pays each tier of the gold mine once, when it is full and bought in its order', async () => {
  await start();
  const ann = await player('ann', { commands: ['cornucopia 250'] });
  const spar = held(server, ann, EItemId.spar);
  const claims = async () => {
    const paid: number[] = [];
    for (const cornucopiaId of [0, 1, 2, 3, 4]) {
      const { error } = await ann.ask(CMD.CS_ROLE_HOME_CORNUCOPIA_REWARD_REQ, CMD.SC_ROLE_HOME_CORNUCOPIA_REWARD_ACK, {
        cornucopiaId,
      });
      if (!error) paid.push(cornucopiaId);
    }
    return paid;
  };
  const buy = async (goodsId: number) => !(await order(ann, serverproto.PayGoodsType.EPayType_Cornucopia, goodsId));
  expect(await claims()).toEqual([1]);
  expect([await buy(801), await buy(803), await buy(802), await buy(802), await buy(803)]).toEqual([
    false,
    false,
    true,
    false,
    true,
  ]);
  expect([await claims(), await claims(), held(server, ann, EItemId.spar)]).toEqual([[2], [], spar + 7000]);
});

it('hires the foreman for free once in a life, and no further ahead than 180 days', async () => {
  await start();
  const ann = await player('ann');
  const card = (id: number) => order(ann, PayGoodsType.EPayType_MonthCard, id);
  expect(await card(5)).toBe(0);
  seconds(4 * 86_400);
  expect(await card(5)).toBe(ErrorCode.ERROR_HOME_CARD_ALREADY_GET);
  for (const id of [6, 7, 7, 7, 7, 7, 7]) expect(await card(id)).toBe(0);
  expect(await card(6)).toBe(ErrorCode.ERROR_HOME_CARD_OVER_MAX_DAY);
});

it('shows four other homes, and new ones only every five minutes', async () => {
  await start();
  const [ann, bob] = [await player('ann'), await player('bob')];
  const renew = () => ann.ask(CMD.CS_ROLE_HOME_EXPLORE_REFRESH_REQ, CMD.SC_ROLE_HOME_EXPLORE_REFRESH_ACK);
  const ids = (await renew()).nearby.map(({ homeId }) => String(homeId));
  expect([new Set(ids).size, ids.includes(bob.roleId), ids.includes(ann.roleId)]).toEqual([4, true, false]);
  seconds(240);
  expect((await renew()).error).not.toBe(0);
  seconds(60);
  expect((await renew()).error).toBe(0);
  expect((await look(ann, ROBOT)).homeBase!.homeName).toBe('');
});

it('lets residents rob a player and defend their own carts', async () => {
  await start(true);
  seconds(7 * 86_400);
  const ann = await player('ann', { commands: ['homeworkers 10'] });
  seconds(86_400);
  const robberies = await log(ann);
  expect(robberies.length).toBeGreaterThan(0);
  expect(robberies.length).toBeLessThan(20);
  expect((await explore(ann)).att.length).toBeGreaterThan(0);

  const residents = withWorld(server, world => residentsOf(world, EUnlockId.territory).map(({ uid }) => uid));
  for (const round of [0, 10, 20]) {
    for (const uid of residents.slice(round, round + 10)) expect(await move(ann, uid, stock(uid)[0]!, 1)).toBe(0);
    seconds(1200);
    expect((await base(ann)).idleGatherCount).toBe(10);
  }
  const won = withRole(server, ann.roleId, ({ role }) => estateOf(role).points) / 5;
  expect(won).toBeGreaterThan(15);
  expect(won).toBeLessThan(30);
}, 60_000);
