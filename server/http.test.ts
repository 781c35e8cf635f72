import { connect } from 'node:net';
import { setTimeout as pause } from 'node:timers/promises';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { CMD, serverproto } from '../src/net/schema';
import type { ServiceResult } from './account/AccountService';
import { Tokens } from './account/tokens';
import { TestClient } from './testing/TestClient';
import { type TestServer, testServer } from './testing/testServer';

let server: TestServer;
beforeAll(async () => {
  server = await testServer();
});
afterAll(() => server.stop());

async function post(path: string, body: unknown, headers: Record<string, string> = {}): Promise<ServiceResult> {
  const response = await fetch(server.url + path, { method: 'POST', body: JSON.stringify(body), headers });
  return (await response.json()) as ServiceResult;
}

const signIn = (account: string, password: string) =>
  post('/v1/passport/account/login_by_credential', { method: 'password', account, password });

type Login = Record<'openid' | 'token' | 'access' | 'refresh', string>;

it('a name gets its account with the first password, and only that one opens the game', async () => {
  const first = await signIn('小星', '一二三四');
  expect(first.code).toBe(0);
  const { openid, token } = first.data as Login;
  expect(await signIn('小星', '四三二一')).toMatchObject({ code: 300102, msg: '密码错误请重试' });
  expect(await signIn('小辰', '')).toMatchObject({ code: 300102, msg: '请输入密码' });
  expect((await signIn('小星', '一二三四')).code).toBe(0);
  expect((await signIn('a:b', 'x')).code).toBe(300101);

  const login = async (openId: string, proof: string) => {
    const client = await TestClient.connect(server.port);
    return (await client.login(openId, 12, proof)).error;
  };
  const { ERROR_ROLE_NOT_FOUND, ERROR_SDK_LOGIN_FAILED } = serverproto.ErrorCode;
  expect(await login(openid, token)).toBe(ERROR_ROLE_NOT_FOUND);
  expect(await login(openid, '')).toBe(ERROR_SDK_LOGIN_FAILED);
  const other = (await signIn('小月', '一二三四')).data as Login;
  expect(await login(openid, other.token)).toBe(ERROR_SDK_LOGIN_FAILED);
  // A token for the service is none for the game.
  expect(await login(openid, other.access)).toBe(ERROR_SDK_LOGIN_FAILED);
  expect(await login(openid, `${token.slice(0, -2)}xx`)).toBe(ERROR_SDK_LOGIN_FAILED);
});

it('without the switch there are no new accounts, no logins without proof and no test controls', async () => {
  const closed = await testServer({ debug: false });
  const body = JSON.stringify({ method: 'password', account: 'new', password: 'x' });
  const answer = await fetch(`${closed.url}/v1/passport/account/login_by_credential`, { method: 'POST', body });
  expect(await answer.json()).toMatchObject({ code: 300103 });
  const client = await TestClient.connect(closed.port);
  expect((await client.login('new')).error).toBe(serverproto.ErrorCode.ERROR_SDK_LOGIN_FAILED);
  expect((await fetch(`${closed.url}/debug/online`, { method: 'POST' })).status).toBe(404);
  expect(closed.controls).toBeUndefined();
  await closed.stop();
});

it('the account service renews tokens, checks texts, answers questions and keeps reports', async () => {
  const { access, refresh } = (await signIn('小星', '一二三四')).data as Login;
  const headers = { 'pelmar-accesstoken': access };
  const check = (content: string) => post('/v1/content/msg_sec_check', { content }, headers);
  expect((await check('星野真好玩')).data).toEqual({ result: { suggest: 'pass' } });
  expect((await check('加 微 信')).data).toEqual({ result: { suggest: 'risky' } });

  expect((await post('/v1/helpcenter/main', {})).code).toBe(302206);
  expect((await post('/v1/helpcenter/main', {}, { 'pelmar-accesstoken': refresh })).code).toBe(302206);
  const renewed = await post('/v1/passport/token/refresh', {}, { 'pelmar-refreshtoken': refresh });
  const pair = renewed.data as Login;
  const main = await post('/v1/helpcenter/main', {}, { 'pelmar-accesstoken': pair.access });
  const [first] = (main.data as { hot_questions: { id: number }[] }).hot_questions;
  const answer = await post('/v1/helpcenter/question', { id: first!.id }, headers);
  expect(answer.data).toMatchObject({ info: { title: expect.any(String) }, class: { name: expect.any(String) } });

  // Three hours later only the other one still counts, and after a month neither does.
  const checks = [3, 31 * 24].map(hours => {
    const later = new Tokens(server.game.store, () => Date.now() + hours * 3_600_000);
    return [later.check('access', access), later.check('refresh', refresh)];
  });
  expect(checks).toEqual([
    ['expired', { openId: '小星' }],
    ['expired', 'expired'],
  ]);

  const event = { event: 'track_login', properties: { step: '2' } };
  expect((await post('/v1/data/api/track', event, { 'pelmar-datacount': '1' })).code).toBe(0);
  expect(server.controls!.events().at(-1)).toMatchObject(event);
});

it('the server list shows an account its roles, and leads a client to the socket', async () => {
  const former = await TestClient.enter(server.port, 'listed', 12);
  server.controls!.moveClock(60);
  const client = await TestClient.enter(server.port, 'listed', 11);
  const response = await fetch(`${server.url}/serverlist?type=22&openid=listed&resver=1.7.0.6&timesamp=1&`);
  expect(response.headers.get('access-control-allow-origin')).toBe('*');
  type Entry = { ServerId: number; Openid?: string; RecordTime: number; Server: object };
  const groups = (await response.json()) as { ServerList: Entry[] }[];
  const entries = groups.flatMap(group => group.ServerList);
  const own = entries.filter(({ Openid }) => Openid === 'listed').sort((a, b) => b.RecordTime - a.RecordTime);
  expect(own, 'the one played last first').toMatchObject([
    { ServerId: 11, Level: 1, HeadIcon: 401 },
    { ServerId: 12, Level: 1, HeadIcon: 401 },
  ]);
  expect(own[0]!.RecordTime - own[1]!.RecordTime).toBeGreaterThanOrEqual(60);
  expect(entries[0]!.Server).toMatchObject({ Ip: '192.localhost', Port: [server.port], Invisible: 0 });
  for (const one of [former, client]) await one.close();
});

it('a page from elsewhere may read the server list, but not use the test controls', async () => {
  const preflight = await fetch(`${server.url}/serverlist`, {
    method: 'OPTIONS',
    headers: { Origin: 'http://localhost:8787', 'Access-Control-Request-Headers': 'content-type,pelmar-cpid' },
  });
  expect([preflight.status, preflight.headers.get('access-control-allow-headers')]).toEqual([
    204,
    'content-type,pelmar-cpid',
  ]);
  const control = (headers: Record<string, string>) => fetch(`${server.url}/debug/online`, { method: 'POST', headers });
  expect((await control({ Origin: 'https://elsewhere.example' })).status).toBe(403);
  expect((await control({ Origin: 'null' })).status).toBe(403);
  expect((await control({ 'X-Forwarded-For': '203.0.113.5' })).status, 'through a proxy on this machine').toBe(403);
  for (const Origin of ['http://localhost:8787', 'game://localhost'])
    expect((await control({ Origin })).status).toBe(200);
});

it('a page that closes while it sends something leaves no error in the log', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const socket = connect(server.port, '127.0.0.1');
  socket.write('POST /v1/data/api/track HTTP/1.1\r\nHost: 127.0.0.1\r\nContent-Length: 600\r\n\r\n{"a":"');
  await pause(50);
  socket.destroy();
  await pause(50);
  expect(log).not.toHaveBeenCalled();
  log.mockRestore();
});

it('the test controls work over HTTP', async () => {
  const client = await TestClient.enter(server.port, 'puppet');
  const pull = (name: string, ...args: unknown[]) =>
    fetch(`${server.url}/debug/${name}`, { method: 'POST', body: JSON.stringify(args) });
  await pull('grant', client.roleId, [{ key: 1, value: 100 }]);
  expect(String((await client.next(CMD.SC_ROLE_BASE_INFO_NTF)).roleBase!.coin)).toBe('100');
  const refused = await pull('swallow', 'SC_NONSENSE');
  expect([refused.status, await refused.json()]).toEqual([400, { error: 'There is no message SC_NONSENSE' }]);
  await pull('kick', client.roleId, 31);
  expect((await client.next(CMD.SC_KICK_OUT_NTF)).error).toBe(31);
});

it.each([
  ['POST', '/v1/data/api/track', 'null', 200],
  ['POST', '/v1/helpcenter/main', '{"a":', 400],
  ['POST', '/v1/helpcenter/main', '"'.repeat(70_000), 413],
  ['GET', '/nowhere', undefined, 404],
])('%s %s with a bad request is answered without an error', async (method, path, body, status) => {
  expect((await fetch(server.url + path, { method, body })).status).toBe(status);
});
