import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { EItemId } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import { TestClient } from '../testing/TestClient';
import { type TestServer, testServer } from '../testing/testServer';
import { caughtUp, withRole } from '../testing/work';
import { features } from '.';
import { holding } from './items';
import { type Letter, mailUnclaimed } from './mail';

const { ErrorCode, ResType } = serverproto;
const DAY = 86_400;
const coins = (value: number) => [{ key: 1, value }];

let server: TestServer;
let client: TestClient;

beforeEach(async () => {
  // Whatever keeps pets in the game, here there is room for two.
  const others = Object.entries(features).filter(([, { holds }]) => !holds?.[ResType.Res_Pet]);
  const pets = { holds: { [ResType.Res_Pet]: { show() {}, room: () => 2 } } };
  server = await testServer({ features: { ...Object.fromEntries(others), pets }, residents: false });
  client = await TestClient.enter(server.port, 'reader');
  client.command('fununlock 34');
});
afterEach(() => server.stop());

const send = (...letters: Letter[]) => letters.map(letter => server.controls!.sendMail(client.roleId, letter));
const list = async () => (await client.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK)).mailList;
const ids = async () => (await list()).map(({ id }) => id);
const read = (...mailIdList: number[]) => client.ask(CMD.CS_MAIL_READ_REQ, CMD.SC_MAIL_READ_ACK, { mailIdList });
const claim = (...mailIdList: number[]) => client.ask(CMD.CS_MAIL_REWARD_REQ, CMD.SC_MAIL_REWARD_ACK, { mailIdList });

it('a mail pays once, and deleting spares what is unread or unclaimed', async () => {
  send({ template: 2, items: coins(5) }, { template: 2, items: coins(7) }, { title: 'read' }, { title: 'unread' });
  await read(3, 4);
  expect((await claim(2, 2)).rewardList).toMatchObject(coins(5));
  expect(client.last(CMD.SC_MAIL_CHANGE_NTF)!.mailStateList).toMatchObject([{ key: 2, value: 3 }]);
  await read(2);
  expect((await claim(2)).error).toBe(ErrorCode.ERROR_MAIL_NO_REWARD_MAIL);
  expect((await claim(99)).error).toBe(ErrorCode.ERROR_MAIL_NO_MAIL);
  expect(withRole(server, client.roleId, turn => holding(turn, EItemId.coin))).toBe(5);
  await client.ask(CMD.CS_MAIL_DEL_READ_REQ, CMD.SC_MAIL_DEL_READ_ACK);
  expect(client.last(CMD.SC_MAIL_CHANGE_NTF)).toMatchObject({ delMailList: [2, 4], totalMailCount: 3 });
});

it('pets are claimed all or not at all', async () => {
  const key = server.game.tables.rows('ItemCfg').find(row => row.ResType === ResType.Res_Pet)!.Id;
  send({ template: 6, items: [{ key, value: 2 }] }, { template: 6, items: [{ key, value: 1 }] });
  expect((await claim(1, 2, 3)).error).toBe(ErrorCode.ERROR_DRAWSYSTEM_PET_BAG_FULL);
  expect((await list()).map(({ state }) => state)).toEqual([0, 0, 0]);
  expect((await claim(2)).error).toBe(0);
});

it('an item or a text that has left the tables keeps nobody from what came with it', async () => {
  send(
    { template: 2, items: [...coins(5), { key: EItemId.renameTicket, value: 1 }] },
    { template: 2, items: coins(7) },
  );
  const { tables } = server.game;
  const row = tables.row.bind(tables);
  vi.spyOn(tables, 'row').mockImplementation((name, id) =>
    (name === 'ItemCfg' && id === 109) || name === 'MailCfg' ? undefined : row(name, id),
  );
  send({ template: 2, items: coins(1) });
  expect((await claim(2, 3, 4)).rewardList).toMatchObject(coins(13));
});

it('mails expire by their templates, and the welcome mail comes only once', async () => {
  send({ template: 4, args: [12] }, { title: 'own text' });
  const left = [];
  for (const days of [4.9, 0.2, 2, 22, 1]) {
    server.controls!.moveClock(days * DAY);
    left.push((await ids()).filter(id => id <= 3));
  }
  expect(left).toEqual([[1, 2, 3], [2, 3], [3], [3], []]);
  expect(client.last(CMD.SC_MAIL_CHANGE_NTF)!.delMailList).toEqual([3]);
  client = await TestClient.enter(server.port, 'reader');
  expect((await list()).filter(({ configId }) => configId === 1)).toEqual([]);
});

it('the days of a mail that came while the player was away count from the return', async () => {
  await client.close();
  withRole(server, client.roleId, turn => mailUnclaimed(turn, coins(5), 16));
  server.controls!.moveClock(100 * DAY);
  client = await TestClient.enter(server.port, 'reader');
  server.controls!.moveClock(14.9 * DAY);
  expect(await ids()).toEqual([2]);
  server.controls!.moveClock(0.2 * DAY);
  expect(await ids()).toEqual([]);
});

it('a full mailbox keeps what is unread or unclaimed until it expires, and gives up the rest', async () => {
  send({ title: 'news' }, ...Array.from({ length: 299 }, () => ({ template: 2, items: coins(1) })));
  const mailIds = await ids();
  expect(mailIds).toHaveLength(301);
  // The welcome mail lives for 5 days, the others for 15.
  server.controls!.moveClock(14.9 * DAY);
  expect(await ids()).toEqual(mailIds.slice(1));
  expect((await claim(...mailIds.slice(2))).rewardList).toMatchObject(coins(299));
  send({ template: 2, items: coins(1) });
  await caughtUp(client);
  expect(client.last(CMD.SC_MAIL_CHANGE_NTF)!.totalMailCount).toBe(50);
  expect((await ids()).slice(0, 2)).toEqual([2, 254]);
});
