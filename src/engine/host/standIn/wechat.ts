import type { Host, Permissions, Rect, UserInfo } from '../Host';
import type { WechatPlatform } from '../mini/wechat';
import { Foreground, player, reply, rewardedAd, type StandInDevice, standInPlatform, unless } from './mini';
import type { Simulator } from './simulator';

/** Plays the global object of the WeChat mini-games. */
export function standInWechat(base: Host, simulator: Simulator, device: StandInDevice): WechatPlatform {
  const foreground = new Foreground(base);
  const granted: Permissions = {};
  const system = () => {
    const { screen, area } = base.safeArea();
    const safeArea = { left: area.x, top: area.y, width: area.width, height: area.height };
    const { system: platform, model, benchmarkLevel } = device;
    return { platform, model, benchmarkLevel, screenWidth: screen.width, screenHeight: screen.height, safeArea };
  };
  return {
    ...standInPlatform(base, simulator, foreground),
    onShow: handler => foreground.onShow(handler),
    getStorageSync: key => base.storage.get(key) ?? '',
    setStorageSync: (key, value) => base.storage.set(key, value),
    removeStorageSync: key => base.storage.remove(key),
    request: options =>
      reply(options, async () => {
        const { url, header: headers, data: body, timeout } = options;
        const method = options.method === 'POST' ? 'POST' : 'GET';
        const { status, text } = await base.http(url, { method, headers, body, timeout });
        return { statusCode: status, data: text };
      }),
    getNetworkType: options => reply(options, async () => ({ networkType: (await base.isOnline()) ? 'wifi' : 'none' })),
    getSystemInfo: options => reply(options, system),
    getSystemInfoSync: system,
    getAppBaseInfo: () => ({ SDKVersion: device.libraryVersion }),
    getLaunchOptionsSync: () => base.launchOptions(),
    showModal: options => reply(options, async () => ({ confirm: await base.showModal(options) })),
    showToast: ({ title }) => simulator.note('toast', title),
    setClipboardData: options => reply(options, async () => unless(!(await base.copyText(options.data)), 'not copied')),
    login: options =>
      reply(options, async () => {
        unless((await simulator.assume('login', null, ['ok', 'failed'])) === 'failed', 'login:fail');
        return { code: 'simulator-login-code' };
      }),
    vibrateShort: options => reply(options, () => simulator.note('vibrate')),
    showShareMenu: () => {},
    onShareAppMessage: card => simulator.note('setShareMenu', card),
    onShareTimeline: () => {},
    shareAppMessage: card => void foreground.leaveFor(simulator.ask('share', card, ['back in the game'])),
    createRewardedVideoAd: ({ adUnitId }) => rewardedAd(simulator, adUnitId),
    requestMidasPayment: options =>
      reply(options, async () => {
        const { success, fail, ...order } = options;
        const answer = await simulator.ask('pay', order, ['paid', 'cancelled', 'failed']);
        unless(answer !== 'paid', `requestMidasPayment:fail ${answer}`);
      }),
    getSetting: options => reply(options, () => ({ authSetting: { ...granted } })),
    openSetting: options =>
      reply(options, async () => {
        const answer = await simulator.ask('openSettings', granted, ['allow all', 'leave']);
        if (answer === 'allow all') for (const scope of Object.keys(granted)) granted[scope] = true;
        return { authSetting: { ...granted } };
      }),
    authorize: options =>
      reply(options, async () => {
        granted[options.scope] = (await simulator.ask('askPermission', options.scope, ['allow', 'refuse'])) === 'allow';
        unless(!granted[options.scope], 'authorize:fail auth deny');
      }),
    getUserInfo: options =>
      reply(options, () => {
        unless(!granted['scope.userInfo'], 'getUserInfo:fail auth deny');
        return { userInfo: player };
      }),
    createUserInfoButton({ style }) {
      let tapped = (_event: { userInfo?: UserInfo }) => {};
      const button = simulator.button('createUserInfoButton', place(style), async () => {
        const allowed = (await simulator.ask('share the user information', null, ['allow', 'refuse'])) === 'allow';
        granted['scope.userInfo'] = allowed;
        tapped(allowed ? { userInfo: player } : {});
      });
      return { ...button, onTap: handler => void (tapped = handler) };
    },
    createGameClubButton: ({ style }) =>
      simulator.button('createGameClubButton', place(style), () => {
        void foreground.leaveFor(simulator.ask('game club', null, ['back in the game']));
      }),
    getGameClubData: options => reply(options, () => ({ iv: 'simulator-iv', encryptedData: 'simulator-data' })),
    getLogManager: () => ({ info: text => simulator.note('diagnose', text) }),
    requestSubscribeMessage: options =>
      reply(options, async () => {
        const answer = await simulator.ask('subscribeMessages', options.tmplIds, ['accept', 'reject', 'ban']);
        return Object.fromEntries(options.tmplIds.map(id => [id, answer]));
      }),
  };
}

function place(style: Record<string, string | number>): Rect {
  return {
    x: Number(style['left']),
    y: Number(style['top']),
    width: Number(style['width']),
    height: Number(style['height']),
  };
}
