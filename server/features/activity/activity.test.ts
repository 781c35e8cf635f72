import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { EItemId, EUnlockId, EAcitivityType as Kind } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { calendar, DAY, HOUR, MINUTE } from '../../game/calendar';
import { happen } from '../../game/events';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { prepareRole, type RoleSetup } from '../../testing/prepareRole';
import { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { caughtUp, tasksOfType, withRole, withWorld, ZONE } from '../../testing/work';
import { amounts, holding, summed } from '../items';
import { isUnlocked } from '../unlocks';
import { lookUp, tracks } from './calendar';
import { activityRun, activityRuns } from './registry';

const { ErrorCode: E, PayGoodsType: Shop, TaskEvent, TaskType } = serverproto;

let server: TestServer;
let client: TestClient;

const now = () => server.game.clock.now();
const inRole = <T>(work: (turn: Turn) => T) => withRole(server, client.roleId, work);
const owned = (itemId: number) => inRole(turn => holding(turn, itemId));

/** The zone opens at noon, and the test begins then. */
beforeEach(async () => {
  server = await testServer({ residents: false });
  const openTime = calendar.next({ hour: 12 }, now());
  server.controls!.moveClock((openTime - now()) / 1000);
  server.controls!.setZone(ZONE, { openTime });
});
afterEach(() => server.stop());

async function enter(setup: RoleSetup = {}): Promise<void> {
  client = await prepareRole(server, 'guest', { unlocked: 'all', ...setup });
}

async function wait(time: number): Promise<void> {
  server.controls!.moveClock(time / 1000);
  inRole(() => {});
  await caughtUp(client);
}

async function command(gmCmd: string): Promise<void> {
  client.command(gmCmd);
  await caughtUp(client);
}

const place = (shopType: number, goodsId: number, selectList: { key: number; value: number }[] = []) =>
  client.ask(CMD.CS_PAY_INFO_GET_REQ, CMD.SC_PAY_INFO_GET_ACK, { shopType, goodsId, count: 1, selectList });

/** Each of these gives the error code. */
async function buy(...goods: Parameters<typeof place>): Promise<number> {
  const order = await place(...goods);
  if (order.price) server.controls!.confirmPayment(String(order.cpOrderId));
  await caughtUp(client);
  return order.error;
}
const errorOf = async (asked: Promise<{ error: number }>) => (await asked).error;
const tier = (activityId: number, style: number, taskId: number) =>
  errorOf(
    client.ask(CMD.CS_OPERATION_ACTIVITY_REWARD_REQ, CMD.SC_OPERATION_ACTIVITY_REWARD_ACK, {
      activityId,
      style,
      taskId,
    }),
  );
const exchange = (exchangeId: number, count = 1) =>
  errorOf(
    client.ask(CMD.CS_OPERATION_ACTIVITY_EXCHANGE_REQ, CMD.SC_OPERATION_ACTIVITY_EXCHANGE_ACK, { exchangeId, count }),
  );
const passReward = (orderType: number) =>
  errorOf(client.ask(CMD.CS_BP_ORDER_REWARD_REQ, CMD.SC_BP_ORDER_REWARD_ACK, { orderType }));
const sign = (SignId: number) =>
  errorOf(client.ask(CMD.CS_BATTLE_PASS_SIGN_DAY_CLAIM_REQ, CMD.SC_BATTLE_PASS_SIGN_DAY_CLAIM_ACK, { SignId }));
const makeUp = (SignId: number) =>
  errorOf(client.ask(CMD.CS_BATTLE_PASS_SIGN_HISTORY_CLAIM_REQ, CMD.SC_BATTLE_PASS_SIGN_HISTORY_CLAIM_ACK, { SignId }));
const dailyBag = () =>
  errorOf(client.ask(CMD.CS_BATTLE_PASS_BAG_DAY_REWARD_GET_REQ, CMD.SC_BATTLE_PASS_BAG_DAY_REWARD_GET_ACK));
const bagsReward = (id: number) =>
  errorOf(client.ask(CMD.CS_BATTLE_PASS_BAG_ACC_REWARD_GET_REQ, CMD.SC_BATTLE_PASS_BAG_ACC_REWARD_GET_ACK, { id }));
const sevenDay = (index: number) =>
  errorOf(client.ask(CMD.CS_SEVEN_DAY_REWARD_REQ, CMD.SC_SEVEN_DAY_REWARD_ACK, { index }));
const herald = (heraldClaimId: number) =>
  errorOf(client.ask(CMD.CS_HERALD_CLAIM_REWARDS_REQ, CMD.SC_HERALD_CLAIM_REWARDS_ACK, { heraldClaimId }));

async function mails() {
  return (await client.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK)).mailList;
}

describe('the calendar', () => {
  it.each([2, 12])('runs every activity in a zone that opened at %i o’clock, from one reset to another', hour => {
    const openTime = calendar.next({ hour }, now());
    server.controls!.setZone(ZONE, { openTime });
    server.controls!.moveClock((openTime - now()) / 1000);
    const seen = new Map<number, number>();
    for (let day = 1; day <= 42; day++) {
      for (const run of withWorld(server, world => tracks.flatMap(track => lookUp(world, track).run ?? []))) {
        if (!seen.has(run.id)) seen.set(run.id, day);
        expect(calendar.dayStart(calendar.day(run.end))).toBe(run.end);
      }
      server.controls!.moveClock(DAY / 1000);
    }
    const { tables } = server.game;
    const rows = [...tables.rows('ActivityCfg'), ...tables.rows('ActivityNewCfg')];
    expect(rows.filter(({ Id, Type }) => Type !== Kind.HEROS_CANYON && !seen.has(Id))).toEqual([]);
    expect([seen.get(4001), seen.get(3002)]).toEqual([1, 8]);
  });

  it('the debug command ends a run for good, and begins one from nothing', async () => {
    await enter();
    const running = () => inRole(turn => activityRun(turn, Kind.RECHARGE_ACCUMULATE)?.id);
    expect(await tier(2001, 4, 10000)).toBe(0);
    await command('activity 2001 0');
    await wait(DAY);
    expect([running(), await tier(2001, 4, 10000)]).toEqual([undefined, E.ERROR_ACTIVITIES_NOT]);
    await command('activity 2004 1 3');
    expect([running(), await tier(2004, 4, 30000)]).toEqual([2004, 0]);
    await wait(4 * HOUR);
    expect(running()).toBeUndefined();
    await wait(6 * DAY);
    expect(running()).toBe(2002);
  });

  it('a role keeps its run to the end when the calendar changes, and then joins the next one', async () => {
    await enter();
    const running = () => inRole(turn => activityRuns(turn, Kind.PASS_WEEK).map(({ id }) => id));
    expect(running()).toEqual([3001]);
    // The track had another first activity, and another one for this week.
    inRole(({ role }) => {
      const joined = role.parts['activities'] as { runs: Record<number, object | undefined>; until: number };
      joined.runs[3000] = { ...joined.runs[3001], id: 3009 };
      delete joined.runs[3001];
      joined.until = 0;
    });
    expect(running()).toEqual([3009]);
    await wait(7 * DAY);
    expect(running()).toEqual([3002]);
  });

  it('a role joins only when its function is open', async () => {
    await enter({ unlocked: [] });
    expect([await passReward(1), await dailyBag()]).toEqual([E.ERROR_ACTIVITIES_NOT, E.ERROR_ACTIVITIES_NOT]);
    expect(inRole(turn => activityRun(turn, Kind.OPENING))).toBeUndefined();
    await command('fununlock 47');
    expect([await passReward(1), await dailyBag()]).toEqual([0, 0]);
  });

  it('the celebration counts what was paid before its window opened', async () => {
    await enter({ unlocked: ['firstPurchase'] });
    expect(await buy(Shop.EPayType_FirstCharge, 1)).toBe(0);
    await command('fununlock 47');
    const tasks = inRole(({ role }) => tasksOfType(role, TaskType.ServerOpening));
    expect(tasks.find(({ id }) => id === 45014)).toMatchObject({ progress: 6, state: 1 });
  });
});

it('the seasons open on the second day of the zone', async () => {
  await enter({ unlocked: [], level: 45 });
  const isOpen = () => inRole(({ role }) => isUnlocked(role, EUnlockId.seasons));
  const first = isOpen();
  await wait(DAY);
  expect([first, isOpen()]).toEqual([false, true]);
});

it('what is not earned, not on sale or not there is refused and changes nothing', async () => {
  await enter({
    unlocked: ['functionHerald', 'signIn', 'activities', 'recharge'],
    items: { spar: 100, galacoin: 100 },
  });
  const cases: [why: string, ask: () => Promise<number>, error: number][] = [
    ['tier not reached', () => tier(2001, 4, 10001), E.ERROR_ACTIVITIES_REWARD_NOT],
    ['daily row of another activity', () => tier(2001, 4, 20000), E.ERROR_FAIL],
    ['activity that does not run', () => tier(2002, 4, 20000), E.ERROR_ACTIVITIES_NOT],
    ['activity of the other kind', () => tier(2001, 5, 10000), E.ERROR_ACTIVITIES_NOT],
    ['milestone not reached', () => exchange(1), E.ERROR_ACTIVITIES_REWARD_NOT],
    ['too dear', () => exchange(12, 3), E.ERROR_RES_NOT_ENOUGH],
    ['above the limit', () => exchange(13, 26), E.ERROR_ACTIVITIES_EXCHANGE_NUM_LIMIT],
    ['less than none', () => exchange(13, -1), E.ERROR_FAIL],
    ['no such pass', () => passReward(3), E.ERROR_FAIL],
    ['sign-in of tomorrow', () => sign(10002), E.ERROR_BPSIGNIN_NOT_TIME],
    ['make-up of today', () => makeUp(10001), E.ERROR_BPSIGNIN_NOT_TIME],
    ['too few bags', () => bagsReward(1), E.ERROR_ACTIVITIES_REWARD_NOT],
    ['luxury track of next week', () => buy(Shop.EPayType_BPWeekOrder, 5302), E.ERROR_PAY_ITEM_NO],
    ['bag of next week', () => buy(Shop.EPayType_BPBag, 5203), E.ERROR_ACTIVITIES_NOT],
    ['gift in the wrong shop', () => buy(Shop.EPayType_NewActivityGift, 400001), E.ERROR_PAY_ITEM_NO],
    ['day to come', () => sevenDay(1), E.ERROR_ACTIVITIES_NOT_CUR_DAY_REWARD],
    ['day before the first', () => sevenDay(-1), E.ERROR_SEVEN_DAY_PARAM_ERR],
    ['closed function', () => herald(30), E.ERROR_HERALD_CONDITION],
  ];
  const before = [2, 4, 29].map(owned);
  for (const [why, ask, error] of cases) expect([why, await ask()]).toEqual([why, error]);
  expect([2, 4, 29].map(owned)).toEqual(before);
});

it('a reward is paid once, and the daily ones again after five o’clock', async () => {
  await enter({ items: { galacoin: 2000 } });
  const daily = [
    () => tier(2001, 4, 10000),
    () => tier(2003, 5, 10000),
    dailyBag,
    () => buy(Shop.EPayType_BPBag, 5101),
  ];
  const once = [() => exchange(1), () => passReward(1), () => sign(10001), () => sevenDay(0), () => herald(10)];
  const paid = async () => {
    const errors = [];
    for (const ask of [...daily, ...once]) errors.push(await ask());
    return errors.map(error => error === 0);
  };
  expect(await paid()).not.toContain(false);
  await wait(16 * HOUR);
  expect(await paid()).not.toContain(true);
  await wait(2 * HOUR);
  expect(await paid()).toEqual([...daily.map(() => true), ...once.map(() => false)]);
});

it('several payments of a day count as one day; the reward for bags moves on after its claim', async () => {
  await enter();
  for (const bag of [5201, 5202]) expect(await buy(Shop.EPayType_BPBag, bag)).toBe(0);
  expect([await tier(2003, 5, 10001), await tier(2003, 5, 10002)]).toEqual([0, E.ERROR_ACTIVITIES_REWARD_NOT]);
  await wait(DAY);
  for (const bag of [5201, 5202]) await buy(Shop.EPayType_BPBag, bag);
  expect([await tier(2003, 5, 10002), await bagsReward(1)]).toEqual([0, 0]);
  expect([await bagsReward(1), await bagsReward(2)]).not.toContain(0);
  // Three of the four bags were needed for the reward.
  expect(client.last(CMD.SC_BATTLE_PASS_BAG_INFO_CHANGE_NTF)!.roleBpbag!.bagData!.baseCount).toBe(1);
});

it('challenge tasks begin anew each day, and a missed sign-in costs crystals', async () => {
  await enter({ items: { spar: 30 } });
  const fights = () => inRole(({ role }) => tasksOfType(role, TaskType.BattlePass).find(({ id }) => id === 20001)!);
  inRole(turn => happen(turn, TaskEvent.Open_Chest_Count, 30));
  expect(fights().state).toBe(1);
  await wait(2 * DAY);
  expect(fights()).toMatchObject({ state: 0, progress: 0 });
  expect([await sign(10001), await makeUp(10001), await makeUp(10001), await makeUp(10002)]).toEqual([
    E.ERROR_BPSIGNIN_NOT_TIME,
    0,
    E.ERROR_ACTIVITIES_HAS_REWARD,
    E.ERROR_RES_NOT_ENOUGH,
  ]);
  expect(owned(EItemId.spar)).toBe(10);
});

it('a player with no boss and no adventure level left to beat can do the tasks that ask for them', async () => {
  await enter({ commands: ['skiprl 100010'] });
  await client.ask(CMD.CS_BOSS_CHALLENGE_REQ, CMD.SC_BOSS_CHALLENGE_ACK);
  await client.ask(CMD.CS_BOSS_CHALLENGE_REWARD_REQ, CMD.SC_BOSS_CHALLENGE_REWARD_ACK, { battleResult: true });
  await wait(DAY);
  // The next boss waits for a promotion.
  expect(await errorOf(client.ask(CMD.CS_BOSS_CHALLENGE_REQ, CMD.SC_BOSS_CHALLENGE_ACK))).not.toBe(0);
  await client.ask(CMD.CS_BOSS_SWAP_REQ, CMD.SC_BOSS_SWAP_ACK);
  const stateOf = (taskId: number) =>
    inRole(({ role }) => tasksOfType(role, TaskType.BattlePass).find(({ id }) => id === taskId)!.state);
  expect([20003, 20007].map(stateOf)).toEqual([1, 1]);
});

it('the seven days count days in the game, not days that pass', async () => {
  await enter();
  await client.close();
  server.controls!.moveClock((3 * DAY) / 1000);
  inRole(() => {});
  server.controls!.moveClock(DAY / 1000);
  await enter();
  const days = server.game.tables.rows('SevendayCfg');
  for (const index of [0, 1]) {
    const { rewardList } = await client.ask(CMD.CS_SEVEN_DAY_REWARD_REQ, CMD.SC_SEVEN_DAY_REWARD_ACK, { index });
    expect(rewardList).toMatchObject(amounts(days[index]!.Reward));
  }
  expect(await sevenDay(2)).toBe(E.ERROR_ACTIVITIES_NOT_CUR_DAY_REWARD);
});

it('the seven days count a day whose first work on the role was not the player’s', async () => {
  await enter();
  // A feast ends while the machine sleeps.
  inRole(turn => turn.schedule('feastEnds', client.roleId, calendar.nextDay(turn.now)));
  await wait(DAY);
  expect(await sevenDay(1)).toBe(0);
});

/** The cells of some rows as counts by item. */
const sumOf = (...cells: string[]) =>
  Object.fromEntries(summed(cells.flatMap(amounts)).map(({ key, value }) => [key, value]));

/** What the mails with a template or title hold, each as counts by item. */
async function mailed(what: number | string): Promise<Record<string, number>[]> {
  const found = (await mails()).filter(({ configId, title }) => configId === what || title === what);
  return found.map(({ rewardList }) => Object.fromEntries(rewardList.map(({ key, value }) => [key, value])));
}

const taskRewards = (...ids: number[]) => sumOf(...ids.map(id => server.game.tables.row('TaskCfg', id)!.Reward));

it('what was earned and not claimed comes by mail, once, also to a player who was away', async () => {
  await enter({ items: { passExp: 100 }, commands: ['skiprl 10005'] });
  expect([await sign(10001), await buy(Shop.EPayType_BPSignIn, 5305)]).toEqual([0, 0]);
  for (const bag of [5201, 5202]) await buy(Shop.EPayType_BPBag, bag);
  await wait(DAY);
  await buy(Shop.EPayType_BPBag, 5201);
  await buy(Shop.EPayType_BPWeekOrder, 5301);
  // 178 yuan reach two tiers, and 100 points three levels of the pass.
  expect([await tier(2001, 4, 10001), await passReward(1)]).toEqual([0, 0]);
  inRole(turn => {
    happen(turn, TaskEvent.Card_Summon_No_Acc_Activity, 10);
    happen(turn, TaskEvent.Open_Chest_Count, 100);
  });
  await client.close();
  server.controls!.moveClock((8 * DAY) / 1000);
  await enter();
  await wait(DAY);

  const { tables } = server.game;
  expect(await mailed(11)).toEqual([sumOf(tables.row('ActivityNumRechargeCfg', 10002)!.Reward)]);
  // Two tasks were done and not claimed. Their 30 points reach one more level, on both tracks.
  expect(await mailed('无畏之路挑战任务奖励补发')).toEqual([sumOf('2:20;100:2')]);
  const { Free, Luxury } = tables.row('ActivityPassCfg', 10104)!;
  expect(await mailed(13)).toEqual([sumOf(Free, Luxury)]);
  expect(await mailed('无畏之路签到奖励补发')).toEqual([sumOf(tables.row('ActivitySignCfg', 10001)!.Luxury)]);
  expect(await mailed('无畏礼包豪华奖励补发')).toEqual([sumOf(tables.row('ActivityGiftRateCfg', 1)!.RateReward)]);
  expect(await mailed(15)).toEqual([sumOf(tables.rows('ActivityRankCfg')[0]!.RankReward)]);
  expect(await mailed('开荒竞速奖励补发')).toEqual([taskRewards(50001, 50002)]);
  expect(await mailed('卡片千抽奖励补发')).toEqual([taskRewards(80001, 85001)]);
  // The race is over, and the celebration goes on with the tasks of the type that they share.
  expect(inRole(({ role }) => tasksOfType(role, TaskType.ServerOpening))).toHaveLength(71);
  expect(await tier(2002, 4, 20001)).toBe(E.ERROR_ACTIVITIES_REWARD_NOT);
});

it('a pass that ends counts the points of finished tasks, and pays the luxury track only to its buyers', async () => {
  await enter({ items: { passExp: 60 } });
  inRole(turn => happen(turn, TaskEvent.Open_Chest_Count, 100));
  await command('activity 3001 0');
  const levels = server.game.tables.rows('ActivityPassCfg').filter(({ ActivityId }) => ActivityId === 3001);
  // 90 points reach the levels of 0, 40 and 80.
  expect(await mailed(13)).toEqual([sumOf(...levels.slice(0, 3).map(({ Free }) => Free))]);
  const monthPass = client.received.flatMap(
    ({ message }) => (message as serverproto.SCBpOrderInfoChangeNtf).roleBpMonthOrder ?? [],
  );
  expect(monthPass.at(-1)!.monthData!.point).toBe(90);
});

it('at its end the celebration counts the points of tasks that were done, and mails the milestones', async () => {
  await enter({ items: { galacoin: 2000 } });
  expect(await exchange(1)).toBe(0);
  inRole(turn => happen(turn, TaskEvent.Open_Chest_Count, 2500));
  await wait(14 * DAY);
  // Ten tasks of 150 points.
  expect(await mailed('开服庆典奖励补发')).toEqual([
    sumOf(server.game.tables.row('ActivityExchangeCfg', 2)!.RewardItem),
  ]);
  // 3,500 points, for which nothing can be had any more: two of the dearest goods, three of the next, one of the third.
  const bought = server.game.tables.rows('ActivityExchangeCfg').filter(({ Type }) => Type === 2);
  const worth = [2, 3, 1].flatMap((count, i) => Array<string>(count).fill(bought[i]!.RewardItem));
  expect(await mailed('剩余庆典积分兑换奖励')).toEqual([sumOf(...worth)]);
  expect(owned(EItemId.galacoin)).toBe(0);
  for (const running of [1, 0]) await command(`activity 4001 ${running}`);
  expect(await mailed('剩余庆典积分兑换奖励')).toHaveLength(1);
});

it('what is sold once in an activity is sold again when the activity returns', async () => {
  await enter({ commands: ['activity 8006 1'] });
  const choices = [101, 102].map(key => ({ key, value: 0 }));
  const buyPack = () => buy(Shop.EPayType_NewActivityGift, 800601, choices);
  const errors = [await buyPack(), await buyPack()];
  await command('activity 8006 0');
  await wait(HOUR);
  await command('activity 8006 1');
  errors.push(await buyPack());
  expect(errors).toEqual([0, E.ERROR_SHOP_MAX_BUY_NUM, 0]);
});

it.each([
  { prize: 'a mount', activityId: 8001, giftId: 800101, item: 211, enough: 1, limit: 1, late: 0 },
  { prize: 'a head', activityId: 8003, giftId: 800301, item: 502, enough: 1, limit: 1, late: 1 },
  { prize: 'pieces of a hero', activityId: 8002, giftId: 800201, item: 11020, enough: 605, limit: 50, late: 30 },
])('a pack with $prize is not sold to a player who needs no more, wherever it came from', async row => {
  const { activityId, giftId, item, enough, limit, late } = row;
  // The manuals beside the prize are of no use at the last riding level, which does not matter.
  await enter({ commands: ['setriding 410', `activity ${activityId} 1`], items: { spar: 0 } });
  const order = () => place(Shop.EPayType_NewActivityGift, giftId);
  const soldOut = () => client.last(CMD.SC_ACTIVITIES_BUY_INFO_CHANGE_NTF)!.buyList;
  const { cpOrderId } = await order();
  server.controls!.grant(client.roleId, [{ key: item, value: enough }]);
  await caughtUp(client);
  expect(soldOut()).toMatchObject([{ goodsId: giftId, count: limit }]);
  expect((await order()).error).toBe(E.ERROR_SHOP_MAX_BUY_NUM);
  // What was ordered before and paid now is delivered. A second illusion turns into crystals; heads can be broken down.
  server.controls!.confirmPayment(String(cpOrderId));
  const letter = (await mails()).find(({ title }) => title === '多余的幻化');
  expect(owned(item)).toBe(enough + late);
  expect(letter?.rewardList).toEqual(late ? undefined : [expect.objectContaining({ key: 2, value: 2400 })]);
  await command(`activity ${activityId} 0`);
  await wait(HOUR);
  await command(`activity ${activityId} 1`);
  expect((await order()).error).toBe(E.ERROR_SHOP_MAX_BUY_NUM);
});

it('a role can buy exactly as many packs with pieces of a hero as are shown to be left', async () => {
  await enter({ commands: ['activity 8002 1'], items: { 11020: 530 } });
  const buyPack = () => buy(Shop.EPayType_NewActivityGift, 800201);
  await buyPack();
  const [{ count = 0 } = {}] = client.last(CMD.SC_ACTIVITIES_BUY_INFO_CHANGE_NTF)!.buyList;
  let sold = 0;
  while (!(await buyPack())) sold++;
  expect(sold).toBe(50 - count);
});

it.each([
  ['gift pack', 8007, Shop.EPayType_NewActivityGift, 800701],
  ['week pass', 3002, Shop.EPayType_BPWeekOrder, 5302],
])(
  'a %s ordered before its end brings all that it is worth by then, even when it is paid for the day after',
  async (_, activityId, shop, goodsId) => {
    await enter({ commands: [`activity ${activityId} 1`] });
    const { cpOrderId } = await place(shop, goodsId);
    server.controls!.grant(client.roleId, [{ key: EItemId.passExp, value: 100 }]);
    await command(`activity ${activityId} 0`);
    await wait(DAY);
    server.controls!.confirmPayment(String(cpOrderId));
    await caughtUp(client);
    const { tables } = server.game;
    const levels = tables.rows('ActivityPassCfg').filter(({ ActivityId }) => ActivityId === activityId);
    const pack = tables.row('ActivityGiftCfg', goodsId)?.BuyReward;
    const worth =
      pack ??
      levels
        .filter(({ Point }) => Point <= 100)
        .map(({ Luxury }) => Luxury)
        .join(';');
    expect(client.last(CMD.SC_PAY_FOR_GOODS_NTF)!.itemList).toEqual(summed(amounts(worth)));
  },
);

it.each([
  ['month pass', 28, Shop.EPayType_BPMonthOrder, 5304],
  ['sign-in', 7, Shop.EPayType_BPSignIn, 5305],
])('a %s that is paid after its end is not one for the next run, but brings what was reached', async (...row) => {
  const [, days, shop, goodsId] = row;
  await enter();
  const { cpOrderId } = await place(shop, goodsId);
  expect(await sign(10001)).toBe(0);
  await wait(days * DAY - 7 * HOUR + MINUTE);
  // A tap on the price now means the next run.
  const { cpOrderId: next } = await place(shop, goodsId);
  server.controls!.confirmPayment(String(cpOrderId));
  await caughtUp(client);
  expect(client.last(CMD.SC_PAY_FOR_GOODS_NTF)!.itemList).not.toEqual([]);
  expect((await place(shop, goodsId)).cpOrderId).toEqual(next);
});

it('a player who signed in on a day that has left the tables is not locked out when the run ends', async () => {
  await enter();
  expect(await sign(10001)).toBe(0);
  inRole(({ role }) => {
    (role.parts['passSignIn'] as { state: { dayFreeAwardIds: number[] } }).state.dayFreeAwardIds.push(1);
  });
  await wait(7 * DAY);
  client = await TestClient.enter(server.port, 'guest');
  expect(await sign(10001)).toBe(0);
});

it('a card call counts from nothing when it returns', async () => {
  await enter({ items: { runeCard: 5 } });
  const count = () => client.last(CMD.SC_OPERATION_ACTIVITY_NTF)!.cardActivity!.curSummonCount;
  await command('activity 7001 1');
  await client.ask(CMD.CS_ROLE_SUMMON_ACTION_REQ, CMD.SC_ROLE_SUMMON_ACTION_ACK, { poolId: 1, count: 5 });
  expect(count()).toBe(5);
  await command('activity 7001 0');
  await wait(HOUR);
  await command('activity 7001 1');
  expect(count()).toBe(0);
});

it.each([
  ['week pass', Shop.EPayType_BPWeekOrder, 5301],
  ['month pass', Shop.EPayType_BPMonthOrder, 5304],
  ['sign-in', Shop.EPayType_BPSignIn, 5305],
])('the luxury track of the %s is sold once, also when more is reached before its payment comes', async (...row) => {
  const [, shop, goodsId] = row;
  await enter();
  const { cpOrderId } = await place(shop, goodsId);
  server.controls!.grant(client.roleId, [{ key: EItemId.passExp, value: 100 }]);
  await sign(10001);
  // As it was stored before orders were told apart by their run.
  const unpaid = { [`${shop}/${goodsId}`]: String(cpOrderId) };
  inRole(({ role }) => Object.assign(role.parts['orders'] as object, { unpaid }));
  expect((await place(shop, goodsId)).cpOrderId).toEqual(cpOrderId);
  expect([await buy(shop, goodsId), await buy(shop, goodsId)]).toEqual([0, E.ERROR_SHOP_MAX_BUY_NUM]);
});

it('the dice of finished tasks come by mail in the morning, and the throws that were not claimed at the end', async () => {
  await enter();
  await command('activity 5001 1');
  const [first, second, third] = server.game.tables.rows('ActivityDiceRewardCfg');
  await command(`luckdice 1 ${third!.Num}`);
  const gift = server.game.tables.rows('ActivityGiftCfg').find(({ ActivityId, Cost }) => ActivityId === 5001 && Cost)!;
  const [[item = 0, price = 0] = []] = numberGroups(gift.Cost);
  server.controls!.grant(client.roleId, [{ key: item, value: price + 1 }]);
  const before = owned(item);
  expect(await buy(Shop.EPayType_OperaActivityGift, gift.Id)).toBe(0);
  expect(before - owned(item)).toBe(price);
  expect(await tier(5001, Kind.LUCK, third!.Id)).toBe(0);
  inRole(turn => happen(turn, TaskEvent.Open_Chest_Count, 60));
  await wait(DAY);
  expect(await mailed('随从幸运棋任务奖励补发')).toEqual([{ 35: 3 }]);
  inRole(turn => happen(turn, TaskEvent.Open_Chest_Count, 60));
  await command('activity 5001 0');
  expect(await mailed('随从幸运棋奖励补发')).toEqual([sumOf(first!.Reward, second!.Reward)]);
});

it('dice that are left at the end are thrown for the player, and points for free moves wait for the next time', async () => {
  await enter({ items: { luckDice: 17 }, commands: ['activity 5001 1', 'luckdice 16 280'] });
  inRole(turn => happen(turn, TaskEvent.Open_Chest_Count, 60));
  vi.spyOn(server.game, 'random').mockReturnValue(0);
  await command('activity 5001 0');
  // One step at a time: with three dice of a task that is done, each cell once and four of them twice.
  const cells = server.game.tables.rows('ActivityDiceCfg').filter(({ ActivityId }) => ActivityId === 5001);
  const again = cells.slice(0, 4).filter(({ Limit }) => Limit !== 1);
  expect(await mailed('剩余骰子投掷奖励')).toEqual([sumOf(...[...cells, ...again].map(({ Reward }) => Reward))]);
  expect(owned(EItemId.luckDice)).toBe(0);

  await command('activity 5002 1');
  const move = (pos: number) =>
    errorOf(client.ask(CMD.CS_OPERATION_ACTIVITY_FREE_DICE_REQ, CMD.SC_OPERATION_ACTIVITY_FREE_DICE_ACK, { pos }));
  expect([await move(4), await move(8)]).toEqual([0, E.ERROR_RES_NOT_ENOUGH]);
});

it('points for free moves of a role that was stored with its last run are kept, also when it comes weeks later', async () => {
  await enter({ commands: ['activity 5001 1', 'luckdice 3 0'] });
  inRole(({ role: { parts } }) => {
    delete parts['luckDicePurse'];
    Object.assign((parts['luckDice'] as { state: object }).state, { score: 280 });
  });
  await client.close();
  server.controls!.moveClock((22 * DAY) / 1000);
  await enter();
  expect(client.last(CMD.SC_STARTUP_INFO_NTF)!.roleOperaActivity!.luckDice!.curScore).toBe(280);
});

it.each([1000, 2 ** 31 - 1])('%i dice fill one mail, which can be claimed', async count => {
  await enter({ items: { luckDice: count }, commands: ['activity 5001 1'] });
  await command('activity 5001 0');
  expect(await mailed('剩余骰子投掷奖励')).toHaveLength(1);
  const mailIdList = (await mails()).map(({ id }) => id);
  expect((await client.ask(CMD.CS_MAIL_REWARD_REQ, CMD.SC_MAIL_REWARD_ACK, { mailIdList })).error).toBe(0);
});

it('a player of an activity that is no longer in the tables can come back, and still has the dice', async () => {
  await enter({ items: { luckDice: 5 }, commands: ['activity 5001 1'] });
  await client.close();
  const rows = server.game.tables.rows.bind(server.game.tables);
  vi.spyOn(server.game.tables, 'rows').mockImplementation(name =>
    rows(name).filter(row => (row as { ActivityId?: number }).ActivityId !== 5001),
  );
  server.controls!.moveClock((6 * DAY) / 1000);
  await enter();
  expect(owned(EItemId.luckDice)).toBe(5);
});

it('putting the clock back does not restart an activity that has ended', async () => {
  await enter();
  await wait(2 * DAY);
  await command('luckdice 1 100');
  const end = inRole(turn => activityRun(turn, Kind.LUCK)!.end);
  await wait(end - now() + HOUR / 2);
  const first = server.game.tables.rows('ActivityDiceRewardCfg')[0]!;
  expect(await mailed('随从幸运棋奖励补发')).toHaveLength(1);
  await wait(-HOUR);
  // Makes the role look at the calendar again, as a new function does.
  await command('activity 8008 1');
  expect(await tier(first.ActivityId, Kind.LUCK, first.Id)).toBe(E.ERROR_ACTIVITIES_NOT);
});
