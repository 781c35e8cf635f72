import { beforeEach, describe, expect, it, vi } from 'vitest';
import { type HeadlessOptions, headlessHost, Node, type PlatformId, setHost } from '../engine';
import { App, createApp, E_APP_ABILITY, WXListener } from './App';
import { COMMON_MSG, EUnlockId } from './Enums';
import { EventMgr } from './EventMgr';
import { fakeNeighbour } from './fakeData';
import { NativeUtils } from './NativeUtils';
import { UIUtility } from './UIUtility';
import { Utility } from './Utility';
import { WXHelper } from './WXHelper';

function on(platform: PlatformId, options: HeadlessOptions = {}) {
  const host = headlessHost({ ...options, platform });
  setHost(host);
  return host;
}

describe('application object', () => {
  it.each([
    ['wechat', 'WXApp', 'PAY UPDATE SYNC_AVATAR SHARE VIDEO'],
    ['alipay', 'WXApp', 'PAY UPDATE SYNC_AVATAR SHARE VIDEO'],
    ['android', 'NativeApp', 'PAY UPDATE'],
    ['ios', 'NativeApp', 'PAY UPDATE'],
    ['browser', 'BrowserApp', 'PAY UPDATE'],
    ['editor', 'EditorApp', 'PAY GM'],
  ] as const)('on %s is a %s that can %s', (platform, kind, abilities) => {
    on(platform);
    const app = createApp();
    expect(app.hasAbility(E_APP_ABILITY.PAY)).toBe(false);
    app.init();
    const names = Object.keys(E_APP_ABILITY).filter(name => Number.isNaN(Number(name)));
    const can = names.filter(name => app.hasAbility(E_APP_ABILITY[name as keyof typeof E_APP_ABILITY]));
    expect([app.constructor.name, can.join(' ')]).toEqual([kind, abilities]);
    expect(app.platformListener instanceof WXListener).toBe(kind === 'WXApp');
    // The publisher's code loads after the application object has begun its work.
    fakeNeighbour('SdkHelper', { createSdk: () => 'adapter' });
    expect(app.sdk).toBe(['WXApp', 'EditorApp'].includes(kind) ? 'adapter' : undefined);
  });

  it('keeps payment and the blocked functions closed once a server was under review', () => {
    on('browser');
    const app = createApp();
    app.init();
    app.isAudit = false;
    expect([app.hasAbility(E_APP_ABILITY.PAY), app.isBlockFunc(EUnlockId.valuePacks)]).toEqual([true, false]);
    app.isAudit = true;
    app.isAudit = false;
    expect([app.isAudit, app.hasAbility(E_APP_ABILITY.PAY)]).toEqual([false, false]);
    expect([16, 18, 65, 19].map(id => app.isBlockFunc(id))).toEqual([true, true, true, false]);
    expect(App.instance).toBe(App.instance);
  });
});

describe('native bridge', () => {
  const calls: unknown[][] = [];
  const exposed: Record<string, object> = {};

  beforeEach(() => {
    calls.length = 0;
    NativeUtils.clear();
  });

  function shell(platform: 'android' | 'ios') {
    const host = on(platform);
    const native = {
      call: (...args: unknown[]) => void calls.push(args),
      expose: (name: string, object: object) => void (exposed[name] = object),
    };
    Object.assign(host, { native });
    createApp().init();
  }

  it('calls the shell by the names of each system and gives every answer to its own caller, once', () => {
    shell('android');
    const answers: string[] = [];
    NativeUtils.startLogin(result => answers.push(`first ${result}`));
    NativeUtils.startLogin(result => answers.push(`second ${result}`));
    expect(calls[0]).toEqual([NativeUtils.GAMEUTILS_ANDROID_CLASS, 'startLogin', '(Ljava/lang/String;)V', '1']);
    const back = exposed.NativeUtils as typeof NativeUtils;
    back.nativeHandler('2', 'b');
    back.nativeHandler('1', 'a');
    back.nativeHandler('1', 'again');
    expect(answers).toEqual(['second b', 'first a']);
    shell('ios');
    NativeUtils.startPay('role', 'pay');
    expect(calls.at(-1)).toEqual(['GameUtils', 'startPay:payInfo:', null, 'role', 'pay']);
  });

  it('writes no token into any log', () => {
    shell('ios');
    const log = vi.spyOn(console, 'log');
    NativeUtils.startLogin(() => {});
    NativeUtils.nativeHandler('1', '{"ret":true,"uid":"7","token":"secret"}');
    NativeUtils.sdkSwitchAccount('{"uid":"7","token":"secret"}');
    expect(JSON.stringify([calls, log.mock.calls])).not.toContain('secret');
    expect(calls.at(-1)!.at(-1)).toBe('nativeHandler receive - cId: 1 ret: true');
  });

  it('turns what happens in the shell into events', () => {
    const heard: unknown[][] = [];
    const game = EventMgr.Instance.GameEvent;
    for (const event of [COMMON_MSG.LOGOUT, COMMON_MSG.ON_GAME_END, COMMON_MSG.ON_SWITCH_ACCOUNT_SUCCESS]) {
      game.Register(event, (...args) => heard.push([event, ...args]), heard);
    }
    vi.spyOn(console, 'error').mockImplementationOnce(() => {});
    NativeUtils.sdkLogout();
    NativeUtils.sdkSwitchAccount('{"uid":"7","token":"t"}');
    NativeUtils.sdkSwitchAccount('{"uid":"7","token":""}');
    NativeUtils.sdkSwitchAccount('no json');
    NativeUtils.sdkGameEnd();
    expect(heard).toEqual([
      [COMMON_MSG.LOGOUT],
      [COMMON_MSG.ON_SWITCH_ACCOUNT_SUCCESS, true, '7', 't'],
      [COMMON_MSG.ON_SWITCH_ACCOUNT_SUCCESS, false, '7', ''],
      [COMMON_MSG.ON_GAME_END],
    ]);
  });
});

describe('device', () => {
  it.each([
    ['wechat', { system: 'Android 12', model: 'x', benchmarkLevel: 20 }, false],
    ['wechat', { system: 'Android 12', model: 'x', benchmarkLevel: 21 }, true],
    ['wechat', { system: 'iOS 16', model: 'iPhone 11' }, true],
    ['browser', { system: 'Android 12', model: 'x', benchmarkLevel: 1 }, true],
  ] as const)('on %s with %j runs fast: %s', async (platform, device, fast) => {
    on(platform, { device });
    expect(await Utility.isHighFrameRate()).toBe(fast);
  });

  it.each([
    [999.9, '999'],
    [1005, '1k'],
    [1999, '1.99k'],
    [2_500_000, '2.50m'],
  ])('%d reads %s', (value, text) => expect(Utility.Converter(value)).toBe(text));

  it('knows today from the days before', () => {
    const host = on('browser');
    host.wallClock = () => new Date(2024, 2, 11, 0, 30).getTime();
    expect(Utility.IsTodaySigIn(new Date(2024, 2, 11, 0, 1).getTime())).toBe(true);
    expect(Utility.IsTodaySigIn(new Date(2024, 2, 10, 23, 59).getTime())).toBe(false);
    expect(Utility.IsTodaySigIn(0)).toBe(false);
    expect([Utility.FormatZeroPad(5), Utility.FormatZeroPad(123), Utility.FormatZeroPad(5, 100)]).toEqual([
      '05',
      '123',
      '005',
    ]);
  });
});

describe('platform versions', () => {
  it.each([
    ['2.0', '2.0.0', 0],
    ['2.10.1', '2.9.9', 1],
    ['2.0.2', '2.0.3', -1],
  ])('%s against %s', (a, b, expected) => expect(WXHelper.compareVersion(a, b)).toBe(expected));

  it('tells a player with an old platform what to do', () => {
    const host = on('wechat');
    Object.assign(host, { miniGame: { libraryVersion: () => '2.0.2' } });
    expect([WXHelper.checkWxVersion('2.0.2'), WXHelper.checkWxVersion('2.0.3')]).toEqual([true, false]);
    expect(host.modals).toEqual([]);
    WXHelper.checkWxVersion('2.0.3', true);
    expect(host.modals[0]!.title).toBe('提示');
    on('browser');
    expect(WXHelper.checkWxVersion('1.0')).toBe(false);
  });
});

describe('path expressions', () => {
  const node = (name: string, ...children: Node[]) => {
    const made = new Node(name);
    for (const child of children) made.addChild(child);
    return made;
  };
  const goal = node('C');
  const wrong = node('B');
  const root = node('Canvas', node('x', node('A', node('B', node('y', goal)))), wrong);

  it.each([
    ['A/B>C', goal],
    ['A / B # C', goal],
    ['C', goal],
    ['Canvas/B', wrong],
    ['A/C', null],
    ['nobody/B', null],
    ['', root],
    ['C.name', 'C'],
    ['C,ignored', goal],
  ])('%s', (path, expected) => expect(UIUtility.locateNode(root, path)).toBe(expected));
});
