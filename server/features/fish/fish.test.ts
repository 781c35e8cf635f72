import { afterEach, beforeEach, expect, it } from 'vitest';
import { seededRandom } from '../../../src/battle/sim';
import { EItemId } from '../../../src/core/Enums';
import { E_FISH_ORDER_STATE } from '../../../src/fish/fishRules';
import { CMD, serverproto } from '../../../src/net/schema';
import type { Turn } from '../../game/Turn';
import { prepareRole } from '../../testing/prepareRole';
import { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { caughtUp, withRole } from '../../testing/work';
import { attributesOf } from '../base';
import { amounts, counts, give, holding } from '../items';
import { pondLevel } from '../shop/progress';
import { drawCatch } from './catches';
import { fishingOf, kindOf, tankFish } from './state';

const { ERROR_FAIL, ERROR_ITEM_NOT_FOUND, ERROR_RES_NOT_ENOUGH, ERROR_BAG_FULL } = serverproto.ErrorCode;
const [ABANDON, KEEP, REPLACE] = [1, 2, 3];

let server: TestServer;
let client: TestClient;

beforeEach(async () => {
  server = await testServer({ residents: false });
});
afterEach(() => server.stop());

const inRole = <T>(work: (turn: Turn) => T) => withRole(server, client.roleId, work);
const cast = (baitId = 156) => client.ask(CMD.CS_FISHING_REQ, CMD.SC_FISHING_ACK, { baitId });
const upgrade = (upgradeType: number) =>
  client.ask(CMD.CS_FISHING_UPGRADE_REQ, CMD.SC_FISHING_UPGRADE_ACK, { upgradeType });
const handle = (handleType: number, id: number, targetId = 0) =>
  client.ask(CMD.CS_FISHING_RESULT_HANDLE_REQ, CMD.SC_FISHING_RESULT_HANDLE_ACK, { handleType, id, targetId });

async function refused(error: number, ask: () => Promise<{ error: number }>): Promise<void> {
  const state = () => inRole(({ role }) => JSON.stringify([fishingOf(role), counts(role)]));
  const before = state();
  expect((await ask()).error).toBe(error);
  expect(state()).toBe(before);
}

it('casts and decisions that break a rule change nothing', async () => {
  const catches = [500101, 500201, 500102, 500301, 504901].map(id => `nextcatch ${id} 1`);
  client = await prepareRole(server, 'angler', { unlocked: ['fishing'], commands: ['tanklevel 8', ...catches] });
  await refused(ERROR_ITEM_NOT_FOUND, () => cast(4));
  await refused(ERROR_RES_NOT_ENOUGH, () => cast(157));
  const minnow = await cast();
  await refused(ERROR_FAIL, () => cast());
  await refused(ERROR_ITEM_NOT_FOUND, () => handle(KEEP, minnow.id + 1));
  await refused(ERROR_FAIL, () => handle(9, minnow.id));
  await handle(KEEP, minnow.id);
  const guppy = await cast();
  await handle(KEEP, guppy.id);

  const sameBreed = await cast();
  await refused(ERROR_ITEM_NOT_FOUND, () => handle(REPLACE, sameBreed.id, guppy.id));
  await handle(ABANDON, sameBreed.id);
  await refused(ERROR_ITEM_NOT_FOUND, () => handle(ABANDON, sameBreed.id));
  for (const _without of ['a free seat', 'a place in the tank']) {
    const { id } = await cast();
    await refused(ERROR_BAG_FULL, () => handle(KEEP, id));
    await handle(ABANDON, id);
  }
});

it('upgrades and orders need their price and their state, and the shops see the pond level', async () => {
  client = await prepareRole(server, 'angler', {
    unlocked: ['fishing'],
    items: { fishPondExp: 1000, iron: 9999 },
    commands: ['rodlevel 100'],
  });
  expect(await upgrade(1)).toMatchObject({ error: 0, upgradeType: 1 });
  expect(inRole(pondLevel)).toBe(2);
  for (const type of [1, 3]) await refused(ERROR_RES_NOT_ENOUGH, () => upgrade(type));
  for (const type of [2, 4]) await refused(ERROR_FAIL, () => upgrade(type));
  const taskIdx = inRole(({ role }) => fishingOf(role).orders[0]!.id);
  await refused(ERROR_FAIL, () =>
    client.ask(CMD.CS_FISHING_TASK_REWARD_REQ, CMD.SC_FISHING_TASK_REWARD_ACK, { taskIdx }),
  );
  await refused(ERROR_RES_NOT_ENOUGH, () =>
    client.ask(CMD.CS_FISHING_TASK_REFRESH_REQ, CMD.SC_FISHING_TASK_REFRESH_ACK),
  );
});

it('every level of the tank adds its attributes to those of the former ones', async () => {
  client = await prepareRole(server, 'angler', { unlocked: ['fishing'] });
  const strength = () => inRole(turn => [111, 22, 112].map(attribute => attributesOf(turn)[attribute] ?? 0));
  const before = strength();
  client.command('tanklevel 4');
  await caughtUp(client);
  expect(strength()).toEqual(before.map(value => value + 8));
});

it('a new day brings new orders once, the plain bait that was cast, and mails what was not claimed', async () => {
  client = await prepareRole(server, 'angler', { unlocked: ['fishing'] });
  const day = () =>
    inRole(turn => ({ bait: holding(turn, EItemId.bait01), orders: fishingOf(turn.role).orders.map(({ id }) => id) }));
  await handle(ABANDON, (await cast()).id);
  const first = day();
  expect(first.bait).toBe(29);
  const rewards = inRole(({ role, game }) => {
    const [claimed, completed] = fishingOf(role).orders;
    claimed!.state = E_FISH_ORDER_STATE.TASK_STATE_REWARD;
    completed!.state = E_FISH_ORDER_STATE.TASK_STATE_COMPLETED;
    return amounts(game.tables.row('FishOrderCfg', completed!.taskId)!.Rewards);
  });
  inRole(turn => give(turn, [{ key: EItemId.bait01, value: 100 }]));
  server.controls!.moveClock(86400);
  await cast();
  const second = day();
  expect(second.bait, 'beside a hundred that were bought').toBe(129);
  expect(second.orders.filter(id => !first.orders.includes(id))).toHaveLength(5);
  const { mailList } = await client.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK);
  expect(mailList.at(-1)!.rewardList).toMatchObject(rewards);
  for (const days of [-1, 1]) server.controls!.moveClock(days * 86400);
  expect(day()).toEqual(second);
});

it('drawing new orders claims the completed ones by mail, and they keep their places', async () => {
  const { TASK_STATE_NONE, TASK_STATE_COMPLETED, TASK_STATE_REWARD } = E_FISH_ORDER_STATE;
  client = await prepareRole(server, 'angler', { unlocked: ['fishing'], items: { fishingrefresh: 2 } });
  const orders = () => inRole(({ role }) => fishingOf(role).orders.map(({ id, state }) => ({ id, state })));
  const tickets = () => inRole(turn => holding(turn, EItemId.fishingrefresh));
  const refresh = () => client.ask(CMD.CS_FISHING_TASK_REFRESH_REQ, CMD.SC_FISHING_TASK_REFRESH_ACK);
  const complete = (count: number) =>
    inRole(({ role, game }) => {
      const completed = fishingOf(role).orders.slice(0, count);
      for (const order of completed) order.state = TASK_STATE_COMPLETED;
      return amounts(game.tables.row('FishOrderCfg', completed[0]!.taskId)!.Rewards);
    });
  const rewards = complete(1);
  const before = orders();
  await refresh();
  const after = orders();
  expect(after.filter(({ id }) => before.some(order => order.id === id))).toEqual([
    { id: before[0]!.id, state: TASK_STATE_REWARD },
  ]);
  expect(after.filter(({ state }) => state === TASK_STATE_NONE)).toHaveLength(4);
  expect(tickets()).toBe(1);
  const { mailList } = await client.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK);
  expect(mailList.at(-1)!.rewardList).toMatchObject(rewards);

  complete(4);
  await refresh();
  expect(orders()).toEqual(after.map(({ id }) => ({ id, state: TASK_STATE_REWARD })));
  expect(tickets()).toBe(1);
  await refused(ERROR_FAIL, refresh);
});

it('fish that have left the tables hold nobody up, and those in the tank come back with their row', async () => {
  const commands = ['nextcatch 500101 1', 'nextcatch 500101 1', 'nextcatch 500201 1'];
  client = await prepareRole(server, 'angler', { unlocked: ['fishing'], commands: ['tanklevel 60', ...commands] });
  await handle(KEEP, (await cast()).id);
  await cast();
  inRole(({ role }) => {
    const { tank, hook } = fishingOf(role);
    tank[0]!.cfgId = hook!.cfgId = 1;
  });
  client = await TestClient.enter(server.port, 'angler');
  const tank = () => inRole(({ role, game }) => tankFish(game.tables, role).map(({ cfgId }) => cfgId));
  expect((await handle(KEEP, (await cast()).id)).error).toBe(0);
  expect(tank()).toEqual([500201]);
  inRole(({ role }) => {
    fishingOf(role).tank[0]!.cfgId = 500101;
  });
  expect(tank()).toEqual([500101, 500201]);
});

it('bait and weather favour their type, and the rod decides the quality', async () => {
  client = await prepareRole(server, 'angler', { unlocked: ['fishing'] });
  const draws = (bait: number, weather: number) =>
    inRole(({ game: { tables }, role }) => {
      fishingOf(role).weather = weather;
      const random = seededRandom(7);
      return Array.from({ length: 4000 }, () => kindOf(tables, drawCatch(tables, random, role, bait)));
    });
  const share = (kinds: { Type: number }[], type: number) => kinds.filter(({ Type }) => Type === type).length / 4000;
  const plain = draws(156, 1);
  expect(share(plain, 5)).toBeCloseTo(0.42, 1);
  expect(Math.max(...plain.map(({ Quality }) => Quality))).toBe(3);
  // The bait promises 80 percent more.
  expect(share(draws(165, 1), 3)).toBeGreaterThan(share(plain, 3) * 1.65);
  expect(share(draws(156, 4), 3)).toBeGreaterThan(share(plain, 3));
});
