import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { PlatformError } from '../Host';
import { scriptedHost } from '.';

let server: Server;
let address: string;

beforeAll(async () => {
  server = createServer((request, response) => {
    response.statusCode = request.url === '/file' ? 200 : 404;
    response.end('content');
  });
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});

afterAll(() => void server.close());

describe.each(['wechat', 'alipay'] as const)('mini-game host on %s', name => {
  it('keeps texts, fetches, and tells the device and the launch', async () => {
    const { host } = await scriptedHost(name, {
      device: { system: 'ios', model: 'iPhone X' },
      launch: { scene: 1023, query: { transmits: 'a%3Db' } },
    });
    expect(host.platform).toBe(name);
    expect(host.storage.get('k')).toBeNull();
    host.storage.set('k', '值');
    expect(host.storage.get('k')).toBe('值');
    host.storage.remove('k');
    expect(host.storage.get('k')).toBeNull();
    expect(await host.http(`${address}/none`)).toEqual({ status: 404, text: 'content' });
    await expect(host.http('http://127.0.0.1:1/')).rejects.toThrow(/127\.0\.0\.1:1/);
    expect(await host.device()).toMatchObject({ system: 'ios', model: 'iPhone X', libraryVersion: '3.0.0' });
    expect(host.launchOptions()).toEqual({ scene: 1023, query: { transmits: 'a%3Db' } });
    const [a, b] = [host.randomBytes(16), host.randomBytes(16)];
    expect([a.length, a.join() === b.join()]).toEqual([16, false]);
  });

  it.each([
    ['finished', { finished: true }],
    ['left early', { finished: false }],
    ['no video', { finished: false, errorCode: 1004 }],
  ])('ends a rewarded video that is %s', async (answer, result) => {
    const { host } = await scriptedHost(name, { answers: { showRewardedVideo: answer } });
    expect(await host.miniGame!.showRewardedVideo('unit')).toEqual(result);
    // The same advertisement object is used again.
    expect(await host.miniGame!.showRewardedVideo('unit')).toEqual(result);
  });

  it('reports payments, permissions and refusals', async () => {
    const { host, simulator } = await scriptedHost(name);
    const mini = host.miniGame!;
    expect(await mini.pay({ trade_no: '7' })).toEqual({ ok: true });
    expect(simulator.of('pay')).toEqual([{ trade_no: '7' }]);
    simulator.answers = { pay: 'cancelled', askPermission: 'refuse', subscribeMessages: 'reject', login: 'failed' };
    expect(await mini.pay({})).toMatchObject({ ok: false });
    expect(await mini.permissions()).toEqual({});
    await expect(mini.askPermission('scope.userInfo')).rejects.toThrow(PlatformError);
    expect(await mini.permissions()).toEqual({ 'scope.userInfo': false });
    expect(await mini.subscribeMessages(['t'])).toEqual({ t: 'reject' });
    await expect(mini.login()).rejects.toThrow(PlatformError);
  });

  it('hides the game while the player shares, and shows it again', async () => {
    const { host, simulator, player } = await scriptedHost(name, { launch: { scene: 5 } });
    const seen: unknown[] = [];
    host.onHide(() => seen.push('hide'));
    host.onShow(options => seen.push(options.scene));
    host.miniGame!.share({ title: '来玩', imageUrl: 'x.png', query: 'a=1' });
    await expect.poll(() => seen).toEqual(['hide', 5]);
    expect(JSON.stringify(simulator.of('share'))).toContain('来玩');
    player.show({ scene: 1044 });
    expect(seen.at(-1)).toBe(1044);
  });

  it('asks once about an update, however often the watch is renewed', async () => {
    const { host, player } = await scriptedHost(name, { answers: { update: 'ready' } });
    const heard: string[] = [];
    for (const turn of ['first', 'second']) {
      host.miniGame!.checkUpdate({
        found: () => {},
        ready: apply => {
          heard.push(turn);
          apply();
        },
        failed: () => heard.push('failed'),
      });
    }
    await expect.poll(() => heard).toEqual(['second']);
    expect(player.restarts).toBe(1);
  });
});

describe('WeChat alone', () => {
  it('lays its user information button over the game', async () => {
    const { host, simulator } = await scriptedHost('wechat');
    const heard: unknown[] = [];
    const rect = { x: 10, y: 20, width: 30, height: 40 };
    const button = host.miniGame!.createUserInfoButton!(rect, info => heard.push(info?.nickName ?? null));
    const shown = simulator.buttons.get('createUserInfoButton')!;
    expect(shown.rect).toEqual(rect);
    simulator.answers['share the user information'] = 'refuse';
    shown.tap();
    await expect.poll(() => heard).toEqual([null]);
    delete simulator.answers['share the user information'];
    shown.tap();
    await expect.poll(() => heard.length).toBe(2);
    expect(heard[1]).toBe((await host.miniGame!.userInfo()).nickName);
    button.destroy();
    expect(simulator.buttons.size).toBe(0);
  });
});

describe('native shell', () => {
  it('answers the shell class through the published object', async () => {
    const { host, simulator } = await scriptedHost('android');
    const heard: string[] = [];
    host.native!.expose('NativeUtils', { nativeHandler: (id: string, text: string) => heard.push(id, text) });
    host.native!.call('org/game/GameUtils', 'startLogin', '(Ljava/lang/String;)V', '1');
    await expect.poll(() => heard).toEqual(['1', '{"ret":true,"uid":"simulator-player","token":"simulator-token"}']);
    host.native!.call('GameUtils', 'log:', null, 'hello');
    expect(simulator.of('log')).toEqual([['hello']]);
    expect((await host.device()).system).toBe('android');
  });

  it('looks files up in the search paths, the package last, and downloads under a temporary name', async () => {
    const { host } = await scriptedHost('ios', { packaged: { 'version.manifest': 'old' } });
    const files = host.native!.files;
    const folder = `${files.writablePath}remote`;
    files.searchPaths = [folder];
    expect(await files.readText('version.manifest')).toBe('old');
    expect(await files.write(`${folder}/version.manifest`, 'new')).toBe(false);
    expect(await files.makeDirectory(folder)).toBe(true);
    expect(await files.write(`${folder}/version.manifest`, 'new')).toBe(true);
    expect(await files.readText('version.manifest')).toBe('new');

    let received = 0;
    const path = `${folder}/deep/file`;
    expect(await files.download(`${address}/file`, path, bytes => (received = bytes))).toBeNull();
    expect([await files.readText(path), await files.exists(`${path}.tmp`), received]).toEqual(['content', false, 7]);
    expect(await files.download(`${address}/none`, `${folder}/other`)).toBe('HTTP status 404');
    expect(await files.exists(`${folder}/other`)).toBe(false);

    expect(await files.remove(folder)).toBe(true);
    expect([await files.exists(path), await files.readText('version.manifest')]).toEqual([false, 'old']);
  });
});
