import type { Host, Permissions } from '../Host';
import type { AlipayPlatform } from '../mini/alipay';
import { Foreground, player, reply, rewardedAd, type StandInDevice, standInPlatform, unless } from './mini';
import type { Simulator } from './simulator';

/** Plays the global object of the Alipay mini-games. */
export function standInAlipay(base: Host, simulator: Simulator, device: StandInDevice): AlipayPlatform {
  const foreground = new Foreground(base);
  const granted: Permissions = {};
  let card = (): unknown => null;
  const system = () => {
    const { screen, area } = base.safeArea();
    return {
      platform: device.system,
      model: device.model,
      version: device.libraryVersion,
      screenWidth: screen.width,
      screenHeight: screen.height,
      safeArea: { left: area.x, top: area.y, width: area.width, height: area.height },
    };
  };

  return {
    ...standInPlatform(base, simulator, foreground),
    onShow: handler => foreground.onShow(handler),
    getStorageSync: ({ key }) => ({ data: base.storage.get(key) }),
    setStorageSync: ({ key, data }) => base.storage.set(key, data),
    removeStorageSync: ({ key }) => base.storage.remove(key),
    request: options =>
      reply(options, async () => {
        const { url, headers, data: body, timeout } = options;
        const method = options.method === 'POST' ? 'POST' : 'GET';
        const { status, text } = await base.http(url, { method, headers, body, timeout });
        return { status, data: text };
      }),
    getNetworkType: options => reply(options, async () => ({ networkAvailable: await base.isOnline() })),
    getSystemInfo: options => reply(options, system),
    getSystemInfoSync: system,
    getLaunchOptionsSync: () => base.launchOptions(),
    confirm: options =>
      reply(options, async () => {
        const { title, content, confirmButtonText: confirmText, cancelButtonText: cancelText } = options;
        return { confirm: await base.showModal({ title, content, confirmText, cancelText }) };
      }),
    alert: options =>
      reply(options, async () => {
        const { title, content, buttonText: confirmText } = options;
        await base.showModal({ title, content, confirmText, showCancel: false });
      }),
    showToast: ({ content }) => simulator.note('toast', content),
    setClipboard: options => reply(options, async () => unless(!(await base.copyText(options.text)), 'not copied')),
    getAuthCode: options =>
      reply(options, async () => {
        unless((await simulator.assume('login', null, ['ok', 'failed'])) === 'failed', 'getAuthCode failed');
        return { authCode: 'simulator-login-code' };
      }),
    vibrateShort: options => reply(options, () => simulator.note('vibrate')),
    onShareAppMessage: next => {
      card = next;
    },
    showSharePanel: () => void foreground.leaveFor(simulator.ask('share', card(), ['back in the game'])),
    createRewardedAd: ({ adUnitId }) => rewardedAd(simulator, adUnitId),
    tradePay: options =>
      reply(options, async () => {
        const { success, fail, ...order } = options;
        const answer = await simulator.ask('pay', order, ['paid', 'cancelled', 'failed']);
        return { resultCode: { paid: '9000', cancelled: '6001', failed: '4000' }[answer], memo: answer };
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
        granted[options.scopes] =
          (await simulator.ask('askPermission', options.scopes, ['allow', 'refuse'])) === 'allow';
        unless(!granted[options.scopes], 'authorize failed: refused');
      }),
    getOpenUserInfo: options =>
      reply(options, () => ({
        response: JSON.stringify({ response: { code: '10000', nickName: player.nickName, avatar: player.avatarUrl } }),
      })),
    requestSubscribeMessage: options =>
      reply(options, async () => {
        const answer = await simulator.ask('subscribeMessages', options.entityIds, ['accept', 'reject']);
        return { result: { subscribedEntityIds: answer === 'accept' ? options.entityIds : [] } };
      }),
  };
}
