import { afterAll, beforeAll, expect, it } from 'vitest';
import { EItemId } from '../../src/core/Enums';
import { attackRates, resistRates } from '../../src/equip/power';
import { CMD, serverproto } from '../../src/net/schema';
import { prepareRole } from '../testing/prepareRole';
import type { TestClient } from '../testing/TestClient';
import { type TestServer, testServer } from '../testing/testServer';
import { caughtUp } from '../testing/work';
import { makePiece } from './pieces';

const { ErrorCode } = serverproto;

let server: TestServer;
beforeAll(async () => {
  server = await testServer();
});
afterAll(() => server.stop());

const chest = (client: TestClient) => client.last(CMD.SC_ROLE_CHEST_NTF)!.chest!;
const upgrade = (client: TestClient) => client.ask(CMD.CS_CHEST_LEVEL_UP_REQ, CMD.SC_CHEST_LEVEL_UP_ACK);

/** Every request is refused, and nothing but its reply comes back. */
async function expectRefused(client: TestClient, requests: (() => Promise<{ error: number }>)[]): Promise<void> {
  for (const [i, send] of requests.entries()) {
    const before = client.received.length;
    expect((await send()).error, `request ${i}`).not.toBe(0);
    expect(client.received.length - before, `messages after request ${i}`).toBe(1);
  }
}

it('every filter of the automatic mode can find something in every slot', async () => {
  const { roleId } = await prepareRole(server, 'chooser', {});
  const { game } = server;
  const role = game.roles.get(roleId)!;
  for (const { Id } of game.tables.rows('EquipCfg').filter(({ Id, Quality }) => Quality === 8 && Id < 200000)) {
    const pieces = Array.from({ length: 800 }, () => makePiece({ game, role }, Id));
    const pairs = new Set(pieces.map(({ exAttrList }) => exAttrList.map(({ key }) => key).join()));
    const wanted = attackRates.flatMap(chance => resistRates.map(resistance => `${chance},${resistance}`));
    expect([...pairs].sort(), `specials of ${Id}`).toEqual(wanted.sort());
  }
});

it('the base attributes of a piece grow with its level as those of the role do', async () => {
  const { roleId } = await prepareRole(server, 'weigher', {});
  const { game } = server;
  const hitPoints = makePiece({ game, role: game.roles.get(roleId)! }, 100801, 100).attrList[0]!.value;
  const [from, to] = [1, 100].map(level => game.tables.row('RoleLvCfg', level)!.baseMaxHp);
  // 82 to 90 in the table.
  expect(Math.abs((hitPoints * from!) / to! - 86)).toBeLessThan(4.1);
});

it('the anvil takes its time, and refuses wrong counts, prices, styles and moments', async () => {
  const closed = await prepareRole(server, 'closed', { items: { coin: 1000 } });
  await expectRefused(closed, [() => upgrade(closed)]);

  const setup = { unlocked: ['anvil'], items: { spar: 500, speedcrystal: 10 }, commands: ['anvillevel 6'] } as const;
  const client = await prepareRole(server, 'smith', setup);
  const reduce = (style: number, count: number) => () =>
    client.ask(CMD.CS_CHEST_TIME_REDUCE_REQ, CMD.SC_CHEST_TIME_REDUCE_ACK, { style, count });
  expect((await upgrade(client)).error).toBe(ErrorCode.ERROR_RES_NOT_ENOUGH);
  await expectRefused(client, [reduce(3, 1)]);
  server.controls!.grant(client.roleId, [{ key: EItemId.coin, value: 1e6 }]);
  await upgrade(client);
  expect((await reduce(1, 0)()).error).toBe(0);
  const wrong = [reduce(1, 0), reduce(2, 1), reduce(3, -1), reduce(3, 0), reduce(3, 11), reduce(4, 50)];
  await expectRefused(client, [() => upgrade(client), ...wrong]);

  // Two items end the last minutes; the others stay in the bag.
  server.controls!.moveClock(21600 - 1800 - 500);
  await reduce(3, 10)();
  expect([chest(client).level, client.last(CMD.SC_ITEM_CHANGE_NTF)!.itemList[0]!.num]).toEqual([7, 8]);
  await upgrade(client);
  server.controls!.moveClock(86400);
  await caughtUp(client);
  expect(chest(client)).toMatchObject({ level: 8, freeReduceTime: 8 });
});

it('the card that shortens the anvil’s wait takes its share off one that has begun, and rises with it', async () => {
  const setup = { unlocked: ['anvil'], items: { coin: 1e6 }, commands: ['anvillevel 10'] } as const;
  const client = await prepareRole(server, 'customer', setup);
  await upgrade(client);
  const end = Number(chest(client).upEndTime);
  const saved = async () => {
    await caughtUp(client);
    return end - Number(chest(client).upEndTime);
  };
  client.command('setpricount 2 1000');
  expect(await saved()).toBe(108_000 * 0.02);
  client.send(CMD.CS_PRIVILEGE_RIGHT_UPGRADE_REQ, { pCardType: 2 });
  expect(await saved()).toBe(108_000 * 0.04);
});

it('a suit is activated and worn only as far as it is collected', async () => {
  const client = await prepareRole(server, 'tailor', {
    unlocked: ['suits'],
    items: { 200101: 2, 200102: 1, 200103: 1 },
  });
  const piece = (suitId: number, suitType: number) => () =>
    client.ask(CMD.CS_EQUIP_SUIT_ACTIVE_REQ, CMD.SC_EQUIP_SUIT_ACTIVE_ACK, { suitId, suitType });
  const effect = (suitCount: number) => () =>
    client.ask(CMD.CS_EQUIP_SUIT_COUNT_ACTIVE_REQ, CMD.SC_EQUIP_SUIT_COUNT_ACTIVE_ACK, { suitId: 1, suitCount });
  const wear = (suitId: number) => () => client.ask(CMD.CS_EQUIP_SUIT_USE_REQ, CMD.SC_EQUIP_SUIT_USE_ACK, { suitId });
  await expectRefused(client, [piece(1, 1)]);
  for (const { id } of chest(client).dropArea) {
    await client.ask(CMD.CS_EQUIP_DECOMPOSE_REQ, CMD.SC_EQUIP_DECOMPOSE_ACK, { equipId: id });
  }
  await piece(1, 1)();
  await piece(1, 2)();
  expect(client.last(CMD.SC_EQUIP_CHANGE_NTF)!.suitData[0]!.suitList).toHaveLength(3);
  // The third piece is there, but not active.
  await expectRefused(client, [piece(1, 1), piece(1, 4), piece(2, 1), effect(2), effect(3), wear(1), wear(9)]);
});

it('items are used only in counts that the stack holds, with one option each, from their level on', async () => {
  const client = await prepareRole(server, 'hoarder', { level: 39, items: { 801: 39, 802: 1, 804: 5 } });
  const stacks = client.last(CMD.SC_ITEM_CHANGE_NTF)!.itemList;
  const entry = (configId: number, itemNum: number, ...itemIdxList: number[]) => ({
    itemId: stacks.find(stack => stack.configId === configId)!.id,
    itemNum,
    itemIdxList,
  });
  const uses = [
    [entry(801, 2)],
    [entry(802, 1)],
    [entry(804, -1, 0)],
    [entry(804, 1)],
    [entry(804, 1, 0, 1)],
    [entry(804, 1, 3)],
    [entry(804, 3, 0), entry(804, 3, 1)],
  ];
  await expectRefused(
    client,
    uses.map(item => () => client.ask(CMD.CS_USE_ITEM_REQ, CMD.SC_USE_ITEM_ACK, { item })),
  );
});
