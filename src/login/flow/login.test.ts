import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { buildTables } from '../../../content';
import { type RunningServer, startServer } from '../../../server';
import { AccountService } from '../../../server/account/AccountService';
import { SdkHelper } from '../../ChannelSdk/SdkHelper';
import { App } from '../../core/App';
import { DataMgr } from '../../core/DataMgr';
import { COMMON_MSG, EServerState, ETransmitDataKey, SDK_REPORT_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { LocalStorage } from '../../core/LocalStorage';
import { NativeUtils } from '../../core/NativeUtils';
import { unseal } from '../../core/sealedText';
import { UserTransmitData } from '../../core/UserTransmitData';
import { game, type HostStorage, host } from '../../engine';
import type { StandInName } from '../../engine/host/standIn';
import { fullStorage } from '../../engine/host/storage';
import { RoleData } from '../../hero/RoleData';
import { CMD } from '../../net/schema';
import { WS } from '../../net/WS';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { showTips } from '../../ui/feedback/tips';
import { beginOn } from '../fixture';
import { G_ServerListData } from '../servers/ServerListData';
import { UserData } from '../UserData';
import { LoginFlow } from './LoginFlow';
import type { LoginScreen, LoginStage } from './LoginScreen';

vi.mock(import('../../ui/feedback/tips'), { spy: true });

const data = mkdtempSync(join(tmpdir(), 'login-'));
const tables = buildTables();

let server: RunningServer;
let port = 0;
let flow: LoginFlow;
let frames: NodeJS.Timeout;
let tips: string[];
let percents: number[];
let confirmed: string[];
const steps: number[] = [];

const screen: LoginScreen = {
  show: () => {},
  progress: percent => percents.push(percent),
  confirm: async text => void confirmed.push(text),
  showNotices: () => {},
  preloads: [async report => report(1, 2), async () => Promise.reject(new Error('no such picture'))],
  openGame: async () => {},
};

async function start(): Promise<void> {
  server = await startServer({ port, data, debug: true, tables });
  ({ port } = server);
}

/** The program starts on a platform, with what an earlier run left on the device. */
async function open(name: 'browser' | StandInName, storage?: HostStorage, answers = {}) {
  const played = await beginOn(name, () => server.url, { storage, answers });
  if (played) played.player.confirms = false;
  App.instance.init();
  // As the main scene does while it loads.
  SdkHelper.prepareLogin();
  SdkHelper.Init();
  DataMgr.init();
  flow = new LoginFlow(screen);
  flow.showLogin();
  return played;
}

const reached = (stage: LoginStage) => expect.poll(() => flow.stage).toBe(stage);

async function enter(): Promise<void> {
  await reached('servers');
  flow.agreed = true;
  flow.login();
  await reached('entered');
}

/** Signs in a player of this name, up to the choice of a server. */
async function signIn(name: string, password = 'secret'): Promise<void> {
  await open('browser');
  await reached('form');
  flow.submit(name, password);
  await reached('servers');
}

const requests = (id: CMD) => server.game.faults!.requests.filter(request => request.id === id);

beforeAll(async () => {
  await start();
  vi.spyOn(BundleMgr, 'loadDir').mockImplementation(async () =>
    Object.entries(tables).map(([name, json]) => ({ name, json: structuredClone(json) })),
  );
  let last = performance.now();
  frames = setInterval(() => {
    const now = performance.now();
    // A busy machine makes the game slow instead of letting its waits run out.
    game.step(Math.min(now - last, 20) / 1000);
    last = now;
  }, 4);
  const { GameEvent, NetEvent } = EventMgr.Instance;
  GameEvent.Register(SDK_REPORT_MSG.track_login, (step: number) => steps.push(step), steps);
  // As the main scene does.
  NetEvent.Register(CMD.SC_KICK_OUT_NTF, () => WS.end(), steps);
});

afterAll(async () => {
  WS.end();
  clearInterval(frames);
  await server.stop();
  rmSync(data, { recursive: true });
});

beforeEach(() => {
  tips = [];
  percents = [];
  confirmed = [];
  steps.length = 0;
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.mocked(showTips).mockImplementation(async key => void tips.push(key));
});

afterEach(() => {
  flow.init();
  WS.end();
  EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
});

describe('in a browser', () => {
  it('a new player needs a name and a password, a returning one a tap', async () => {
    await open('browser');
    await reached('form');
    flow.submit('  ', 'x');
    expect(tips).toEqual(['账号不能为空']);
    flow.submit(' 星野 ', 'top secret');
    await reached('servers');
    expect(G_ServerListData.__chooseServerName__).toBe('萤火湖畔');
    flow.login();
    expect([flow.stage, tips.at(-1)]).toEqual(['servers', 'txt_codeinfo_tips01']);
    await enter();

    expect(requests(CMD.CS_CREATE_ROLE_REQ).map(({ message }) => message)).toMatchObject([{ jobId: 1 }]);
    expect(percents).toEqual([...percents].sort((a, b) => a - b));
    expect(percents.filter(percent => [40, 80, 99, 100].includes(percent))).toEqual([40, 80, 80, 99, 100]);
    expect(steps).toEqual([2, 1]);
    const { id } = UserData.Instance;
    expect([Number.isSafeInteger(Number(id)), RoleData.Instance.rolebase.baseLevel]).toEqual([false, 1]);

    const { storage } = host();
    const kept = ['idle-client-record', 'acctToken'].map(key => unseal(storage.get(key)!)).join();
    expect(kept).toContain('星野');
    expect(kept).not.toContain('top secret');
    expect(storage.get('acctToken')).toMatch(/^U2FsdGVkX1/);

    await open('browser', storage);
    await reached('servers');
    flow.login();
    await reached('entered');
    expect([UserData.Instance.id, requests(CMD.CS_CREATE_ROLE_REQ).length]).toEqual([id, 1]);
  });

  it('the form says that a password is wrong, and stays open', async () => {
    await signIn('careful', 'right');
    SdkHelper.logout(() => flow.relogin());
    await reached('form');
    expect(flow.form).toEqual({ account: 'careful' });
    flow.submit('careful', 'wrong');
    await expect.poll(() => flow.form?.problem).toBe('密码错误请重试');
    flow.submit('careful', 'right');
    await reached('servers');
  });

  it('whatever code the service refuses with, a returning player gets the form, and the reason in it', async () => {
    await signIn('verified');
    const service = AccountService.prototype as unknown as Record<'loginByToken' | 'loginByCredential', () => object>;
    const refusals = (['loginByToken', 'loginByCredential'] as const).map(login =>
      vi.spyOn(service, login).mockReturnValue({ code: 7, msg: '请先实名认证', data: {} }),
    );
    await open('browser', host().storage);
    await reached('form');
    flow.submit('verified', 'secret');
    await expect.poll(() => flow.form).toEqual({ account: 'verified', problem: '请先实名认证' });
    for (const refusal of refusals) refusal.mockRestore();
    flow.submit('verified', 'secret');
    await reached('servers');
  });

  it('an attempt that nobody heard can be repeated as it was typed', async () => {
    await open('browser');
    await reached('form');
    await server.stop();
    flow.submit('stubborn', 'secret');
    await expect.poll(() => flow.form).toEqual({ account: 'stubborn', problem: '连接失败', unheard: true });
    await start();
    flow.submit('stubborn', 'secret');
    await reached('servers');
  });

  it('an attempt that fails after a new login has begun leaves its form alone', async () => {
    await open('browser');
    await reached('form');
    const machine = host();
    const { http } = machine;
    let fail: (() => void) | undefined;
    machine.http = () => new Promise((_, reject) => (fail = () => reject(new Error('too late'))));
    flow.submit('hasty', 'secret');
    await expect.poll(() => fail).toBeDefined();
    game.step(20);
    expect(flow.stage).toBe('signInFailed');
    machine.http = http;
    flow.showLogin();
    await reached('form');
    fail!();
    await new Promise(resolve => setTimeout(resolve, 20));
    expect(flow.form).toEqual({ account: 'hasty' });
    flow.submit('hasty', 'secret');
    await reached('servers');
  });

  it('leaving the form for a new login leaves nothing behind', async () => {
    await open('browser');
    await reached('form');
    flow.relogin();
    await expect.poll(() => flow.stage).toBe('form');
    flow.submit('patient', 'secret');
    await reached('servers');
    expect(UserData.Instance.openId).toBe('patient');
  });
});

describe('when the server does not want or cannot', () => {
  it('maintenance: the server can be chosen but not entered', async () => {
    await signIn('early');
    flow.agreed = true;
    G_ServerListData.setChooseServerId(4);
    flow.login();
    await expect.poll(() => tips).toEqual(['txt_server_choose_07']);
    expect(flow.stage).toBe('servers');

    // It begins after the list was fetched, and ends after the next one was.
    G_ServerListData.setChooseServerId(1);
    server.controls!.setZone(1, { state: EServerState.MAINTAIN });
    flow.login();
    await expect.poll(() => tips).toContain('登录失败');
    await reached('servers');
    server.controls!.setZone(1, { state: EServerState.NONE });
    await enter();
    expect(G_ServerListData.__chooseServerId__).toBe(1);
  });

  it('away: the connection fails, and the list comes when the server is back, with the choice that was made', async () => {
    await signIn('waiting');
    const newest = G_ServerListData.__chooseServerId__;
    for (const restarts of [false, true]) {
      flow.agreed = true;
      G_ServerListData.setChooseServerId(1);
      await server.stop();
      flow.login();
      await expect.poll(() => confirmed.length).toBeGreaterThan(0);
      expect(tips[0]).toBe('连接失败');
      await start();
      if (restarts) await open('browser', host().storage);
      await reached('servers');
      expect(G_ServerListData.__chooseServerId__).toBe(1);
      confirmed = [];
    }
    await enter();
    expect([newest === 1, G_ServerListData.__chooseServerId__]).toEqual([false, 1]);
  });

  it('silent: every wait for it ends', async () => {
    await signIn('quiet');
    flow.agreed = true;
    server.controls!.swallow('SC_STARTUP_INFO_NTF');
    flow.login();
    await reached('waiting');
    game.step(60);
    await expect.poll(() => tips).toContain('登录失败');
    await enter();
  });

  it('doubtful: an account without proof has to sign in again', async () => {
    await signIn('real');
    const { storage } = host();
    LocalStorage.set('isTestLogin', '1', true);
    await open('browser', storage);
    await reached('servers');
    flow.agreed = true;
    flow.login();
    await expect.poll(() => tips).toContain('ErrorCode_29');
    await enter();
    expect(UserData.Instance.loginInfo.platformToken).not.toBe('');
  });

  it('a refused role leads back to the servers', async () => {
    await signIn('unlucky');
    flow.agreed = true;
    server.controls!.swallow('SC_CREATE_ROLE_ACK');
    flow.login();
    await expect.poll(() => requests(CMD.CS_CREATE_ROLE_REQ).at(-1)?.message).toMatchObject({ openId: 'unlucky' });
    WS.end();
    await expect.poll(() => tips).toContain('创角失败');
    await enter();
  });

  it('a build that enters by itself does so once, and stays with the servers after a failure', async () => {
    const auto = vi.spyOn(LoginFlow, 'hasAutoEntry').mockReturnValue(true);
    const create = vi.spyOn(UserData.Instance, 'choseRole').mockRejectedValue(0);
    await open('browser');
    flow.agreed = true;
    await reached('form');
    flow.submit('eager', 'secret');
    await expect.poll(() => tips).toContain('创角失败');
    await reached('servers');
    await game.wait(300);
    expect([flow.stage, create.mock.calls.length]).toEqual(['servers', 1]);
    auto.mockRestore();
    create.mockRestore();
  });

  it('flags whose answers were lost during the loading bar are read again', async () => {
    await signIn('forgetful');
    const transmit = vi.spyOn(UserTransmitData, 'transmit').mockResolvedValue('1001');
    for (let i = 0; i < 4; i++) transmit.mockRejectedValueOnce(0);
    await enter();
    expect(UserTransmitData.get(ETransmitDataKey.WATCHED_DRAMA)).toBe('1001');
    transmit.mockRestore();
  });

  it('a main screen that cannot be loaded leads back to the servers', async () => {
    await signIn('offside');
    flow.agreed = true;
    const opening = vi.spyOn(screen, 'openGame').mockRejectedValueOnce(new Error('Failed to fetch'));
    flow.login();
    await expect.poll(() => tips).toEqual(['加载失败，请检查网络后重试']);
    // The player may try another server now, with another role.
    expect(UserData.Instance.id).toBeUndefined();
    opening.mockRestore();
    await enter();
  });

  it('cut off: the session goes on, on a new connection', async () => {
    await signIn('loyal');
    await enter();
    WS.end();
    await new Promise<void>(resolve => WS.connect(G_ServerListData.__chooseServerUrl__!, resolve));
    expect((await UserData.Instance.reconnect()).error).toBe(0);
    await expect(UserData.Instance.sendRenameReq('')).rejects.toThrow('refused');
  });

  it('kicked out: the player stays out until the next tap', async () => {
    await signIn('busy');
    await enter();
    const { id } = UserData.Instance;
    server.controls!.kick(id);
    await expect.poll(() => WS.isConnected()).toBe(false);
    // As the main scene does when the player has read why.
    UserData.Instance.userBase.id = undefined;
    const notices = vi.spyOn(flow, 'sendNoticeReq');
    flow.init();
    flow.showBtns();
    await enter();
    expect(UserData.Instance.id).toBe(id);
    // They have been read today.
    expect(notices).not.toHaveBeenCalled();
  });
});

describe('on the played platforms', () => {
  it.each(['wechat', 'alipay', 'android', 'ios'] as const)('%s leads into the game and back again', async name => {
    await open(name);
    await enter();
    const { id, openId } = UserData.Instance;
    const { storage } = host();
    await open(name, storage);
    await enter();
    expect([UserData.Instance.id, UserData.Instance.openId]).toEqual([id, openId]);
  });

  it.each(['wechat', 'alipay'] as const)('%s lets players in on a full phone', async name => {
    await open(name, fullStorage());
    await enter();
  });

  it('wechat: a tap counts at once while the version is compared, and an outdated game can be tried again', async () => {
    await open('wechat');
    await reached('servers');
    server.controls!.setVersion({ major: 2 });
    flow.login();
    expect(flow.stage, 'the checkbox is still to be ticked').toBe('servers');
    flow.agreed = true;
    flow.login();
    expect(flow.stage).toBe('connecting');
    await reached('servers');
    expect(tips.at(-1)).toBe('版本过低，请重启游戏更新或删除后更新');
    server.controls!.setVersion({ major: 1 });
    await enter();
  });

  it('a platform that never answers leaves a button', async () => {
    vi.spyOn(NativeUtils, 'startLogin').mockImplementationOnce(() => {});
    await open('android');
    game.step(20);
    expect(flow.stage).toBe('signInFailed');
    flow.showLogin();
    await reached('servers');
  });

  it('the analytics hear of each step', async () => {
    await open('alipay');
    await enter();
    const seen = () => server.controls!.events().map(({ event, properties }) => [event, properties]);
    const { openId, id } = UserData.Instance;
    await expect
      .poll(() => seen().slice(-3))
      .toEqual([
        ['track_login', { openid: openId, step: '2' }],
        ['track_login', { openid: openId, step: '1' }],
        ['#role_create', { first_create_role: false, role_id: id, game_serve_id: '12' }],
      ]);
    for (const stage of [0, 1]) EventMgr.Instance.GameEvent.Dispatch(SDK_REPORT_MSG.track_video_ad, stage, 'chest');
    await expect
      .poll(() => seen().slice(-2))
      .toMatchObject([
        ['track_video_ad', { isbegin: 1, iscomplte: 0, eventname: 'chest' }],
        ['track_video_ad', { isbegin: 0, iscomplte: 1, eventname: 'chest' }],
      ]);
  });

  it.each([
    ['wechat', 'login'],
    ['alipay', 'login'],
    ['android', 'startLogin'],
  ] as const)('%s: a refused login ends at a button that tries again', async (name, call) => {
    const { simulator, player } = (await open(name, undefined, { [call]: 'failed' }))!;
    await reached('signInFailed');
    // The chat platforms ask after the second failure; this player has had enough.
    const asked = call === 'login' ? 1 : 0;
    expect([player.modals.length, simulator.of(call).length]).toEqual([asked, asked + 1]);
    simulator.answers = {};
    flow.showLogin();
    await reached('servers');
  });
});
