import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { type HostSocket, PlatformError } from '../Host';
import { showAd } from '../mini/parts';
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
    expect(await host.device()).toMatchObject({ system: 'ios', model: 'iPhone X' });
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

  it('reports payments and refusals', async () => {
    const { host, simulator } = await scriptedHost(name);
    const mini = host.miniGame!;
    const order = { customId: '7', buyQuantity: 6 };
    expect(await mini.pay(order)).toEqual({ ok: true });
    expect(simulator.of('pay')).toEqual([order]);
    simulator.answers = { pay: 'cancelled', login: 'failed' };
    expect(await mini.pay(order)).toMatchObject({ ok: false, errorCode: name === 'wechat' ? -2 : 6001 });
    await expect(mini.login()).rejects.toThrow(PlatformError);
  });

  it.each([false, true])('keeps clear of the notch, even where the phone does not tell it: %s', async hidesSafeArea => {
    const safeArea = { area: { x: 0, y: 44, width: 375, height: 734 }, screen: { width: 375, height: 812 } };
    const { host } = await scriptedHost(name, { safeArea, device: { hidesSafeArea } });
    const { area, screen } = host.safeArea();
    expect(screen).toEqual(safeArea.screen);
    expect(area.y).toBeGreaterThanOrEqual(44);
    expect(area.y).toBeLessThan(60);
  });

  // One platform takes and gives Base64 up to a version of its program.
  it.each(['10.5.9', '10.5.16', '11.0'])('exchanges bytes on sockets, client version %s', async clientVersion => {
    const echo: HostSocket = { isOpen: true, send: data => echo.onMessage?.(data), close: () => {} };
    const { host } = await scriptedHost(name, { device: { clientVersion }, sockets: () => echo });
    const socket = host.connect('wss://zone');
    const heard: number[][] = [];
    socket.onMessage = data => heard.push([...data]);
    // A part of a larger buffer, as the encoder gives it.
    socket.send(Uint8Array.of(9, 0, 200, 255, 9).subarray(1, 4));
    expect(heard).toEqual([[0, 200, 255]]);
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

it('a video counts as seen where the platform tells nothing, and leaves no handler behind', async () => {
  const handlers = new Set<() => void>();
  const ad = {
    show: async () => queueMicrotask(() => handlers.forEach(handler => void handler())),
    load: async () => {},
    onClose: (handler: () => void) => void handlers.add(handler),
    offClose: (handler: () => void) => void handlers.delete(handler),
  };
  expect([await showAd(ad), handlers.size]).toEqual([{ finished: true }, 0]);
});

describe('WeChat alone', () => {
  it('asks for permissions, and for reminders only in answer to a finger', async () => {
    const { host, simulator } = await scriptedHost('wechat');
    const consents = host.miniGame!.consents!;
    simulator.answers = { askPermission: 'refuse', subscribeMessages: 'reject' };
    expect(await consents.permissions()).toEqual({});
    await expect(consents.ask('scope.gameClubData')).rejects.toThrow(PlatformError);
    expect(await consents.permissions()).toEqual({ 'scope.gameClubData': false });
    expect(await consents.subscribeMessages(['t'])).toEqual({ t: 'reject' });
    simulator.tapping = false;
    await expect(consents.subscribeMessages(['t'])).rejects.toThrow('TAP');
  });

  it.each([
    ['android', 'unsupported', undefined],
    ['ios', 'supported', undefined],
    ['ios', 'unsupported', /iOS 15/],
  ])('on %s, payments %s: tells what is in the way: %s', async (system, payments, obstacle) => {
    const { host, simulator } = await scriptedHost('wechat', { device: { system }, answers: { payments } });
    const result = await host.miniGame!.pay({ trade_no: '7' });
    if (obstacle) expect(result.explanation).toMatch(obstacle);
    expect([result.ok, simulator.of('pay').length]).toEqual(obstacle ? [false, 0] : [true, 1]);
  });

  it('tells the version of its library, even an old one', async () => {
    const { host } = await scriptedHost('wechat', { device: { libraryVersion: '2.0.2' } });
    expect(host.miniGame!.libraryVersion!()).toBe('2.0.2');
  });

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
    expect(heard[1]).toBe((await host.miniGame!.consents!.userInfo()).nickName);
    button.destroy();
    expect(simulator.buttons.size).toBe(0);
  });
});

describe('Alipay alone', () => {
  it.each(['pending', 'unknown'])('does not call a payment failed that is %s', async pay => {
    const { host } = await scriptedHost('alipay', { answers: { pay } });
    expect(await host.miniGame!.pay({ customId: '7', buyQuantity: 6 })).toMatchObject({ ok: false, isPending: true });
  });

  it('restarts with the next finger when the platform refuses it at once, and can be left', async () => {
    const { host, simulator, player } = await scriptedHost('alipay');
    simulator.tapping = false;
    host.restart();
    await new Promise(resolve => setTimeout(resolve));
    expect(player.restarts).toBe(0);
    await simulator.tap();
    expect(player.restarts).toBe(1);
    simulator.tapping = true;
    host.end();
    await new Promise(resolve => setTimeout(resolve));
    expect(player.ended).toBe(true);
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
