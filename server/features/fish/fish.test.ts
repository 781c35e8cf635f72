import { afterEach, beforeEach, expect, test } from 'vitest';
import { CMD, serverproto } from '../../../src/net/schema';
import type { Turn } from '../../game/Turn';
import { prepareRole } from '../../testing/prepareRole';
import type { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { withRole } from '../../testing/work';
import { counts } from '../items';
import { pondLevel } from '../shop/progress';
import { fishingOf } from './state';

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

test('casts and decisions that break a rule change nothing', async () => {
  const catches = [500101, 500201, 500102, 500301, 504901].map(id => `nextcatch ${id} 1`);
  client = await prepareRole(server, 'angler', { unlocked: [11], commands: ['tanklevel 8', ...catches] });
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

test('upgrades and orders need their price and their state, and the shops see the pond level', async () => {
  client = await prepareRole(server, 'angler', {
    unlocked: [11],
    items: { 15: 1000, 13: 9999 },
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
