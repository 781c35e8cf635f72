import { request } from 'node:http';
import { afterEach, expect, it } from 'vitest';
import { CMD, serverproto } from '../../src/net/schema';
import { prepareRole } from '../testing/prepareRole';
import { TestClient } from '../testing/TestClient';
import { type TestServer, testServer } from '../testing/testServer';
import { caughtUp } from '../testing/work';

const FOREIGN = 'https://evil.example';

let server: TestServer;
afterEach(() => server.stop());

const post = (path: string, body: unknown, origin?: string) =>
  fetch(`${server.url}${path}`, { method: 'POST', body: JSON.stringify(body), headers: origin ? { origin } : {} });

/** The status of a request that a page sends to its own name, which leads to this machine. Browsers add no origin to GET. */
function statusAt(host: string, method: string, path: string): Promise<number> {
  const headers = method === 'GET' ? { host } : { host, origin: `http://${host}` };
  const options = { method, path, port: server.port, headers };
  return new Promise(resolve => {
    request(options, response => resolve(response.resume().statusCode!)).end(method === 'POST' ? '{}' : undefined);
  });
}
const platformLogin = (origin?: string) =>
  post('/v1/passport/account/login_by_credential', { method: 'native', code: 'anything' }, origin);

it('a page of another host gets no test login, no debug command and no account', async () => {
  server = await testServer();
  const own = await TestClient.enter(server.port, 'player');
  const foreign = await TestClient.connect(server.port, FOREIGN);
  expect((await foreign.login('stranger')).error).toBe(serverproto.ErrorCode.ERROR_SDK_LOGIN_FAILED);
  expect((await foreign.login('player', 12, server.game.accounts.tokens.issue('game', 'player'))).error).toBe(0);
  foreign.command('addres 2 999999');
  await caughtUp(foreign);
  expect(foreign.names).not.toContain('SC_ROLE_BASE_INFO_NTF');
  expect([(await platformLogin(FOREIGN)).status, (await platformLogin('http://localhost:5173')).status]).toEqual([
    403, 200,
  ]);
  const paths = ['POST /v1/passport/account/login_by_credential', 'GET /serverlist?openid=player'];
  for (const [method, path] of paths.map(path => path.split(' ') as [string, string])) {
    const hosts = ['evil.example', 'evil.example:8787', 'localhost:8787', '192.localhost', '192.168.1.7'];
    const statuses = await Promise.all(hosts.map(host => statusAt(host, method, path)));
    expect(statuses, path).toEqual([403, 403, 200, 200, 200]);
  }
  await own.close();
});

it('without the switch an unknown platform code makes no account', async () => {
  server = await testServer({ debug: false });
  expect(await (await platformLogin()).json()).toMatchObject({ code: 300_103, data: {} });
});

it('bad numbers spoil neither a role nor the clock', async () => {
  server = await testServer();
  const client = await TestClient.enter(server.port, 'player');
  const stored = () => ({ ...server.game.roles.get(client.roleId)!.parts, presence: undefined });
  const before = stored();
  for (const gmCmd of [
    'setjs x',
    'setjs 999',
    'addres 5 Infinity',
    'addres 2 -5',
    'addequip 100101 2000000000',
    'constructor',
  ]) {
    client.command(gmCmd);
  }
  await caughtUp(client);
  expect(stored()).toEqual(before);
  for (const args of [[], ['x'], [1e18], [-1e12]]) expect((await post('/debug/moveClock', args)).status).toBe(400);
  expect(server.game.clock.offset).toBe(0);
});

it('a role is not prepared with commands that are refused', async () => {
  server = await testServer();
  await expect(prepareRole(server, 'player', { commands: ['setjs 3', 'setjs 999'] })).rejects.toThrow(/: setjs 999$/);
});

it('a connection that resumes a session leaves the one that it had', async () => {
  server = await testServer();
  const [x, y] = [await TestClient.enter(server.port, 'x'), await TestClient.enter(server.port, 'y')];
  await x.ask(CMD.CS_RECONNECT_REQ, CMD.SC_RECONNECT_ACK, { openId: 'y', uid: y.roleId, session: y.session });
  expect(server.controls!.online().map(({ openId, connected }) => [openId, connected])).toEqual([
    ['x', false],
    ['y', true],
  ]);
});
