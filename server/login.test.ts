import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { EServerState } from '../src/core/Enums';
import { CMD, serverproto } from '../src/net/schema';
import { replyTo } from './game/Dispatcher';
import { Store } from './store/Store';
import { prepareRole } from './testing/prepareRole';
import { TestClient } from './testing/TestClient';
import { type TestServer, testServer } from './testing/testServer';

const { ErrorCode } = serverproto;
let server: TestServer;

beforeAll(async () => {
  server = await testServer();
});
afterAll(() => server.stop());

const flag = (client: TestClient, key: string, value?: string) =>
  client.ask(CMD.CS_TRANSMIT_DATA_REQ, CMD.SC_TRANSMIT_DATA_ACK, {
    key,
    value: value ?? '',
    opt: value === undefined ? 1 : 2,
  });

it('a new account reads its flags, makes a role and is shown all of it', async () => {
  const client = await TestClient.connect(server.port);
  expect((await client.login('newcomer')).error).toBe(ErrorCode.ERROR_ROLE_NOT_FOUND);
  for (const key of ['WATCHED_STORYID', 'WATCHED_DRAMA', 'WATCHED_TRACK', 'WATCHED_LABOR']) {
    expect(await flag(client, key)).toMatchObject({ error: 0, value: '' });
  }
  await client.ask(CMD.CS_CREATE_ROLE_REQ, CMD.SC_CREATE_ROLE_ACK, { jobId: 1 });
  await client.next(CMD.SC_STARTUP_INFO_END_NTF);
  expect(client.names.slice(5, 11)).toEqual([
    'SC_CREATE_ROLE_ACK',
    'SC_STARTUP_INFO_NTF',
    'SC_STARTUP_INFO_EQUIP_NTF',
    'SC_STARTUP_INFO_CARD_NTF',
    'SC_ACTIVITIES_STARTUP_NTF',
    'SC_STARTUP_INFO_END_NTF',
  ]);
  const notice = client.last(CMD.SC_STARTUP_INFO_NTF)!;
  const missing = Object.keys(serverproto.SCStartupInfoNtf.prototype).filter(field => !notice[field as 'roleBase']);
  expect(missing.filter(field => field.startsWith('role'))).toEqual([]);
  expect(notice.roleBase).toMatchObject({ baseLevel: 1, jobId: 1, heroId: 110001 });
  expect(notice.roleChest).toMatchObject({ level: 1, chestKey: 100 });
  const again = await client.ask(CMD.CS_CREATE_ROLE_REQ, CMD.SC_CREATE_ROLE_ACK, { jobId: 1 });
  expect(again.error).toBe(ErrorCode.ERROR_ROLE_HAS_CREATE);
});

it('a second login sends the first client away, and only that one', async () => {
  const first = await TestClient.enter(server.port, 'twice');
  const second = await TestClient.enter(server.port, 'twice');
  expect(await first.next(CMD.SC_KICK_OUT_NTF)).toMatchObject({ error: ErrorCode.ERROR_RELOGIN });
  const refused = await first.ask(CMD.CS_RENAME_REQ, CMD.SC_RENAME_ACK, { name: 'abc' });
  expect(refused.error).toBe(ErrorCode.ERROR_FAIL);
  await first.gone();
  expect(second.last(CMD.SC_KICK_OUT_NTF)).toBeUndefined();
  expect((await flag(second, 'SKIP_ANIM', '1,3')).error).toBe(0);
});

it('a session goes on elsewhere only with its secret, and is told what it may have missed', async () => {
  const first = await TestClient.enter(server.port, 'traveller');
  const stranger = await TestClient.enter(server.port, 'stranger');
  const resume = async (openId: string, uid: string, session: string) => {
    const client = await TestClient.connect(server.port);
    const { error } = await client.ask(CMD.CS_RECONNECT_REQ, CMD.SC_RECONNECT_ACK, { openId, uid, session });
    return { client, error };
  };
  const { roleId, session } = first;
  expect((await resume('stranger', roleId, stranger.session)).error).not.toBe(0);
  expect((await resume('traveller', roleId, '')).error).not.toBe(0);
  expect((await resume('traveller', roleId, stranger.session)).error).not.toBe(0);

  first.socket.terminate();
  const { client, error } = await resume('traveller', roleId, session);
  expect(error).toBe(0);
  await flag(client, 'WATCHED_DRAMA', '1001');
  expect(client.names.slice(0, 2)).toEqual(['SC_RECONNECT_ACK', 'SC_STARTUP_INFO_NTF']);

  server.controls!.refuseResumes();
  expect((await resume('traveller', roleId, session)).error).not.toBe(0);
  server.controls!.refuseResumes(false);
});

it('a role id that no number can hold survives a restart', async () => {
  const first = await TestClient.enter(server.port, 'long-id');
  const { roleId } = first;
  expect(Number.isSafeInteger(Number(roleId))).toBe(false);
  await flag(first, 'WATCHED_DRAMA', '1001');
  await first.close();
  const { port } = server;
  await server.restart();
  expect(server.port).toBe(port);
  const second = await TestClient.enter(port, 'long-id');
  expect(second.roleId).toBe(roleId);
  expect((await flag(second, 'WATCHED_DRAMA')).value).toBe('1001');
});

it('requests that nobody serves are refused instead of forgotten, those that expect no answer stay silent', async () => {
  const client = await TestClient.enter(server.port, 'curious');
  const cases = [
    [CMD.CS_PET_POS_UNLOCK_REQ, CMD.SC_PET_POS_UN_LOCK_ACK],
    [CMD.CS_ROLE_MOUNT_LOCK_REQ, CMD.SC_ROLE_MOUNT_LOC_ACK],
  ] as const;
  for (const [id, reply] of cases) expect(await client.ask(id, reply)).toMatchObject({ error: ErrorCode.ERROR_FAIL });
  const war = await client.ask(CMD.CS_CROSS_ARENA_MATCH_REQ, CMD.SC_CROSS_ARENA_MATCH_RES);
  expect(war.errcode).toBe(ErrorCode.ERROR_FAIL);
  const before = client.received.length;
  client.send(CMD.CS_ROLE_HOME_WATCH_REQ);
  client.send(CMD.CS_ROLE_HOME_UN_WATCH_REQ);
  await client.ask(CMD.CS_PING_REQ, CMD.SC_PING_ACK);
  expect(client.received.length).toBe(before + 1);
});

it('only requests without a reply in the protocol go unanswered', () => {
  const requests = Object.keys(CMD).filter(name => /^CS_.*_REQ$/.test(name));
  const unanswered = requests.filter(name => replyTo(CMD[name as 'CS_ARENA_REQ']) === undefined);
  expect(unanswered.map(name => name.slice(3, -4))).toEqual([
    'EQUIP_DOWN',
    'PLAYER_CHALLENGE_HP',
    'PLAYER_LEAVE_CHALLENGE',
    'ARENA',
    // Replies that no frame can carry, because their names lead to no class.
    'GUILD_BATTLE_CP_RANK',
    'GUILD_BATTLE_PK_DATA',
    'GUILD_DEMON_MVP_RANK',
    'PET_EQUIP_UP',
    'PAY_INFO_ORDER_OK_LIST_GET',
    'GM_COMMAND',
    'CROSS_YUAN_HANG_TRIAL_VIEW_LIST_OUT',
    'G_CROSS_PLAYER_LEAVE_MAP',
    'G_CROSS_PLAYER_MAP_SYNC_POS',
    'G_CROSS_PLAYER_MAP_SYNC_PARAM',
    'G_CROSS_PLAYER_SHOW_INFO',
    'ROLE_HOME_WATCH',
    'ROLE_HOME_UN_WATCH',
    'WX_GIFT',
    'ROLE_FREE_TASK_FINISH',
    'PRIVILEGE_RIGHT_UPGRADE',
  ]);
});

it('zones say who may come in', async () => {
  const login = async (openId: string, zone: number) => {
    const client = await TestClient.connect(server.port);
    return (await client.login(openId, zone)).error;
  };
  expect(await login('guest', 4)).toBe(ErrorCode.ERROR_SERVER_MAINTAIN);
  expect(await login('guest', 3)).toBe(ErrorCode.ERROR_ROLE_CAN_NOT_REGISTER);
  expect(await login('guest', 99)).toBe(ErrorCode.ERROR_SERVER_ERROR);
  // A player with a role in a full zone still gets in.
  await TestClient.enter(server.port, 'regular', 11);
  server.controls!.setZone(11, { state: EServerState.FULL });
  expect(await login('regular', 11)).toBe(0);
  expect(await login('guest', 11)).toBe(ErrorCode.ERROR_ROLE_CAN_NOT_REGISTER);
});

it('a player who gets the number of an unstored role is served, even when its first owner comes back', async () => {
  const own = await testServer({ residents: false, timers: false });
  const unlucky = await TestClient.connect(own.port);
  await unlucky.login('unlucky');
  const { store } = own.game;
  const stored = vi.spyOn(store, 'transaction').mockImplementationOnce(
    work =>
      Store.prototype.transaction.call(store, () => {
        work();
        throw new Error('The disk is full');
      }) as never,
  );
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => {});
  unlucky.send(CMD.CS_CREATE_ROLE_REQ, { jobId: 1 });
  await unlucky.gone();
  expect(complaint).toHaveBeenCalledOnce();
  stored.mockRestore();
  complaint.mockRestore();

  const lucky = await prepareRole(own, 'lucky', { unlocked: ['mail'] });
  const again = await TestClient.connect(own.port);
  expect((await again.login('unlucky')).error).toBe(ErrorCode.ERROR_ROLE_NOT_FOUND);
  expect((await lucky.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK)).error).toBe(0);
  await own.stop();
});
