import { beforeEach, describe, expect, it, vi } from 'vitest';
import { App } from '../core/App';
import { SHARE_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { game, type HttpRequest, host, setHost } from '../engine';
import { type ScriptedOptions, type StandInName, scriptedHost } from '../engine/host/standIn';
import { beginProcess } from '../login/fixture';
import { UserData } from '../login/UserData';
import { showTips } from '../ui/feedback/tips';
import { SdkBase } from './SdkBase';
import { SdkHelper } from './SdkHelper';
import { ShareHandle } from './ShareHandle';

vi.mock(import('../ui/feedback/tips'), { spy: true });

const tips: string[] = [];
const shares: unknown[][] = [];
/** Answers of the services by path; others are empty successes. */
let answers: Record<string, unknown>;
let posted: [string, unknown][];

async function start(name: StandInName, options?: ScriptedOptions) {
  const played = await scriptedHost(name, options);
  const http = async (url: string, { body }: HttpRequest = {}) => {
    const path = new URL(url).pathname;
    posted.push([path, body && JSON.parse(body)]);
    return { status: 200, text: JSON.stringify(answers[path] ?? { code: 0, msg: '', data: {} }) };
  };
  played.player.http = http;
  played.host.http = http;
  setHost(played.host);
  beginProcess();
  App.instance.init();
  SdkHelper.Init();
  return played;
}

const login = () => new Promise(resolve => SdkHelper.login((ok, data) => resolve([ok, data])));

beforeEach(() => {
  answers = {
    '/v1/passport/account/login_by_credential': {
      code: 0,
      data: { openid: 'o', login_openid: 'l', access: 'a', refresh: 'r' },
    },
  };
  posted = [];
  tips.length = 0;
  shares.length = 0;
  vi.mocked(showTips).mockImplementation(async key => void tips.push(key));
  EventMgr.Instance.GameEvent.UnRegisterAll(shares);
  EventMgr.Instance.GameEvent.Register(SHARE_MSG.ON_SHARE, (...args: unknown[]) => shares.push(args), shares);
});

describe('before the login', () => {
  it('only a share counts as done, and what an adapter lacks is refused once', () => {
    const heard: unknown[] = [];
    const Cb = (ok: boolean) => heard.push(ok);
    const sdk = new SdkBase();
    expect([sdk.SdkShare({ Cb }), sdk.SdkTrack({ Cb }), sdk.SdkPay({})]).toEqual([false, false, false]);
    sdk.m_bIsInit = true;
    expect([sdk.SdkShare({ Cb }), heard]).toEqual([false, [true, false, false]]);
  });
});

describe('in WeChat', () => {
  it('a login remembers the account, and a failed one forgets it', async () => {
    const { simulator } = await start('wechat');
    expect(await login()).toEqual([true, { openid: 'o', login_openid: 'l' }]);
    await login();
    const logins = () => posted.filter(([path]) => path.includes('login_by')).map(([, body]) => body);
    const first = { version: 'base', method: 'minigame', code: 'simulator-login-code' };
    expect(logins()).toEqual([first, { ...first, login_openid: 'l' }]);
    simulator.answers['login'] = 'failed';
    const sdk = SdkHelper.GetSDK()!;
    sdk.SdkLogin({
      Cb: () => {
        delete simulator.answers['login'];
      },
    });
    await expect.poll(() => logins().length).toBe(3);
    expect([logins()[2], sdk.retryTime]).toEqual([first, 1]);
  });

  it('orders and pays; a video that was not watched gives nothing', async () => {
    const { simulator } = await start('wechat', { device: { system: 'ios' } });
    await login();
    expect(SdkHelper.PaySDK('c1', '77', 5, 'gems', 1, 6, 12, '600', 1999, 's')).toBe(true);
    await expect.poll(() => simulator.of('pay').length).toBe(1);
    expect(posted.at(-1)).toMatchObject([
      '/v1/payment/order',
      { pay_type: 'wxpub', func: 'Ioszhifu', goods_tag: 'c1', trade_no: '77', indulge_auth: 0 },
    ]);
    const shareSucc = vi.fn();
    ShareHandle.ShareMgr = { fakeShareSucc: () => true, getFailContent: () => '', shareSucc };
    simulator.answers['showRewardedVideo'] = 'no video';
    ShareHandle.viewAD(5, '', 'x');
    await expect.poll(() => shares).toEqual([[5, 1, false, 'x']]);
    expect(tips).toEqual(['txt_ad_fail02Error1004']);
    delete simulator.answers['showRewardedVideo'];
    ShareHandle.viewAD(5, '', 'x');
    await expect.poll(() => shareSucc.mock.calls).toEqual([[5, 1, '', 'x']]);
  });

  it('a share carries the invitation code and ends when the player is back, or was never away', async () => {
    const { simulator } = await start('wechat');
    await login();
    const Cb = vi.fn();
    const callsAfter = async (seconds: number) => {
      game.step(seconds);
      await new Promise(resolve => setTimeout(resolve));
      return Cb.mock.calls.length;
    };
    let comeBack = (_: string) => {};
    const ask = vi.spyOn(simulator, 'ask').mockReturnValueOnce(new Promise(resolve => (comeBack = resolve)));
    SdkHelper.GetSDK()!.SdkShare({ args: { func: 'YaoQing', transmits: 'invateCode=123' }, Cb });
    expect(await callsAfter(10)).toBe(0);
    comeBack('back in the game');
    expect(await callsAfter(0)).toBe(1);
    expect(ask.mock.calls[0]![1]).toMatchObject({ query: 'transmits=invateCode%3D123' });
    vi.spyOn(host().miniGame!, 'share').mockImplementation(() => {});
    SdkHelper.GetSDK()!.SdkShare({ args: { func: 'YaoQing' }, Cb });
    expect([await callsAfter(1), await callsAfter(2)]).toEqual([1, 2]);
  });

  it('keeps the version of an asset package only when all of it has arrived', async () => {
    const { simulator } = await start('wechat');
    const sdk = SdkHelper.GetSDK()!;
    const heard: unknown[] = [];
    const fetch = (address: string) =>
      sdk.downloadAssetBundle(
        address,
        '1.2',
        () => heard.push('done'),
        (written, expected) => heard.push(written === expected),
      );
    vi.spyOn(console, 'error').mockImplementation(() => {});
    await fetch('http://content.example');
    expect([heard, simulator.of('unzip'), sdk.getStorageVersion()]).toEqual([[], [], undefined]);
    await fetch('https://content.example');
    expect([heard, simulator.of('unzip'), sdk.getStorageVersion()]).toEqual([[true, 'done'], ['http://usr'], '1.2']);
    expect(posted.at(-1)![0]).toBe('/1.2/remote.zip');
    await sdk.deleteDownloadAssets();
    expect(await host().miniGame!.files.list('http://usr/remote')).toEqual([]);
  });

  it('lays its button over the node, one at a time', async () => {
    const { simulator } = await start('wechat');
    const sdk = SdkHelper.GetSDK()!;
    const { width, height } = game.visibleSize;
    const done = vi.fn();
    for (const size of [50, 100])
      sdk.createUserInfoButton({ x: width / 2, y: height }, { width: size, height: size }, done);
    const button = simulator.buttons.get('createUserInfoButton')!;
    // The screen of the played phone is 375 points wide, the design 750.
    expect([button.rect.x, button.rect.width]).toEqual([162.5, 50]);
    button.tap();
    await expect.poll(() => done.mock.calls.length).toBe(1);
    expect([SdkHelper.getAvatarUrl()?.slice(0, 5), simulator.buttons.size]).toEqual(['data:', 0]);
  });
});

describe('in the native shell', () => {
  it('hands the role and the order over as texts', async () => {
    const { simulator } = await start('android');
    UserData.Instance.userBase = { id: '9', nick_name: 'N', create_time: 1999 };
    expect(SdkHelper.PaySDK(undefined, undefined, 5, 'gems', undefined, undefined, undefined, '', 1999, '')).toBe(true);
    expect(simulator.of('pay')).toEqual([
      {
        payCode: '',
        orderId: '',
        goodsId: '5',
        goodsName: 'gems',
        count: '1',
        price: '0',
        serverId: '0',
        orderTime: 1,
        sign: '',
      },
    ]);
    SdkHelper.setGameRoleInfo('#enter_game');
    const [[event, role]] = simulator.of('setGameRoleInfo') as [[string, string]];
    expect([event, JSON.parse(role)]).toMatchObject([
      '#enter_game',
      { roleId: '9', roleCreateTime: '1', guildId: '0' },
    ]);
    expect(await SdkHelper.MsgSecCheck('hello', 1)).toEqual({ valid: false });
  });
});

it.each([
  [{ major: 1, minor: 0, release: 0, patch: 2 }, true],
  [{ major: 1, minor: 1, release: 0, patch: 0 }, true],
  [{ major: 1, minor: 0, release: 0, patch: 1 }, false],
  [{ major: 1, minor: 0, release: 0, patch: 0 }, false],
  [undefined, false],
])('against version %j the package is old: %s', async (Version, old) => {
  await start('editor');
  answers['/main'] = { Game: { Version } };
  expect(await SdkHelper.CompareVerByCdn()).toBe(old);
});

it('says "copied" only of what was copied', async () => {
  const { host } = await start('editor');
  host.copyText = async text => text === 'yes';
  for (const text of ['no', 'yes']) await SdkHelper.copyToClipboard(text);
  expect(tips).toEqual(['CopyToClipboardSuccess']);
});
