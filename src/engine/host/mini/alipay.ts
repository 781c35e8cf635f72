import {
  type Host,
  HttpError,
  type LaunchOptions,
  type Permissions,
  type PlatformError,
  type ShareCard,
} from '../Host';
import { ask, miniAudio, miniFiles, miniSocket, randomSource, reportTo, showAd, updateWatch } from './parts';
import type { Ask, Callbacks, MiniPlatform, RewardedAd } from './platform';

interface SystemInfo {
  platform: string;
  model: string;
  version: string;
  screenWidth: number;
  screenHeight: number;
  safeArea?: { left: number; top: number; width: number; height: number };
}

interface Launch {
  /** A number, as a text on some versions. */
  scene?: number | string;
  query?: Record<string, string>;
}

interface Card {
  title: string;
  bgImgUrl: string;
  query?: string;
}

/** The global object `my` of the Alipay mini-games, as far as we call it. */
export interface AlipayPlatform extends MiniPlatform {
  getStorageSync(options: { key: string }): { data?: unknown };
  setStorageSync(options: { key: string; data: string }): void;
  removeStorageSync(options: { key: string }): void;
  request(
    options: {
      url: string;
      method: string;
      headers?: Record<string, string>;
      data?: string;
      timeout?: number;
      dataType: 'text';
    } & Callbacks<{ status: number; data: string }>,
  ): unknown;
  getNetworkType: Ask<{ networkAvailable?: boolean }>;
  getSystemInfo: Ask<SystemInfo>;
  getSystemInfoSync(): SystemInfo;
  getLaunchOptionsSync(): Launch;
  onShow(handler: (options?: Launch) => void): void;
  confirm: Ask<
    { confirm: boolean },
    { title: string; content: string; confirmButtonText?: string; cancelButtonText?: string }
  >;
  alert: Ask<unknown, { title: string; content: string; buttonText?: string }>;
  showToast(options: { content: string; type: 'none' }): void;
  setClipboard: Ask<unknown, { text: string }>;
  getAuthCode: Ask<{ authCode: string }, { scopes: 'auth_base' }>;
  vibrateShort: Ask<unknown>;
  onShareAppMessage(card: () => Card): void;
  showSharePanel(): void;
  createRewardedAd(options: { adUnitId: string }): RewardedAd;
  tradePay: Ask<{ resultCode: string | number; memo?: string }, Record<string, unknown>>;
  getSetting: Ask<{ authSetting: Permissions }>;
  openSetting: Ask<{ authSetting: Permissions }>;
  authorize: Ask<unknown, { scopes: string }>;
  getOpenUserInfo: Ask<{ response: string }>;
  requestSubscribeMessage: Ask<
    { result?: { subscribedEntityIds?: string[]; unsubscribedEntityIds?: string[] } },
    { entityIds: string[] }
  >;
}

/** What a finished payment reports. */
const PAID = '9000';

/** The client as a mini-game inside Alipay. */
export async function alipayHost(my: AlipayPlatform): Promise<Host> {
  const randomBytes = await randomSource(my);
  const ads = new Map<string, RewardedAd>();
  let menuCard = (): ShareCard => ({ title: '', imageUrl: '' });
  const settings = async (page: 'getSetting' | 'openSetting') => (await ask(my, page, {})).authSetting;
  const copyText = (text: string) =>
    ask(my, 'setClipboard', { text }).then(
      () => true,
      () => false,
    );
  // The platform asks for the card whenever the player shares, from its menu or from the panel that we open.
  let panelCard: ShareCard | undefined;
  my.onShareAppMessage(() => {
    const { title, imageUrl, query } = panelCard ?? menuCard();
    panelCard = undefined;
    return { title, bgImgUrl: imageUrl, query };
  });

  return {
    platform: 'alipay',
    storage: {
      get: key => {
        const { data } = my.getStorageSync({ key });
        return typeof data === 'string' ? data : null;
      },
      set: (key, data) => my.setStorageSync({ key, data }),
      remove: key => my.removeStorageSync({ key }),
    },
    now: () => performance.now(),
    wallClock: () => Date.now(),
    connect: url => miniSocket(my, url),
    async http(url, { method = 'GET', headers, body, timeout } = {}) {
      const options = { url, method, headers, data: body, dataType: 'text' as const };
      try {
        const answer = await ask(my, 'request', timeout ? { ...options, timeout } : options);
        return { status: answer.status, text: answer.data };
      } catch (error) {
        const { message, code } = error as PlatformError;
        throw new HttpError(`${method} ${url}: ${message}`, code === TIMED_OUT || /time ?out/i.test(message));
      }
    },
    randomBytes,
    isOnline: () =>
      ask(my, 'getNetworkType', {}).then(
        answer => answer.networkAvailable !== false,
        () => true,
      ),
    async device() {
      const { platform, model, version } = await ask(my, 'getSystemInfo', {});
      return { system: platform.toLowerCase(), model, libraryVersion: version };
    },
    launchOptions: () => launch(my.getLaunchOptionsSync()),
    safeArea() {
      const { screenWidth, screenHeight, safeArea } = my.getSystemInfoSync();
      const screen = { width: screenWidth, height: screenHeight };
      if (!safeArea) return { area: { x: 0, y: 0, ...screen }, screen };
      const { left: x, top: y, width, height } = safeArea;
      return { area: { x, y, width, height }, screen };
    },
    onShow: handler => my.onShow(options => handler(launch(options))),
    onHide: handler => my.onHide(handler),
    async showModal({ title, content, showCancel = true, confirmText, cancelText }) {
      if (!showCancel) {
        await ask(my, 'alert', { title, content, buttonText: confirmText });
        return true;
      }
      const texts = { confirmButtonText: confirmText, cancelButtonText: cancelText };
      return (await ask(my, 'confirm', { title, content, ...texts })).confirm;
    },
    copyText,
    // The platform opens no foreign pages; the player can paste the address into a browser.
    openUrl: url => void copyText(url),
    restart: () => (my.restartMiniProgram ? my.restartMiniProgram({}) : my.exitMiniProgram({})),
    end: () => my.exitMiniProgram({}),
    audio: miniAudio(my),
    miniGame: {
      login: async () => ({ code: (await ask(my, 'getAuthCode', { scopes: 'auth_base' })).authCode }),
      checkUpdate: updateWatch(my),
      keepScreenOn: () => my.setKeepScreenOn({ keepScreenOn: true }),
      vibrate: async () => void (await ask(my, 'vibrateShort', {})),
      exit: () => my.exitMiniProgram({}),
      setShareMenu(card) {
        menuCard = card;
      },
      share(card) {
        panelCard = card;
        my.showSharePanel();
      },
      showRewardedVideo(adUnitId) {
        let ad = ads.get(adUnitId);
        if (!ad) ads.set(adUnitId, (ad = my.createRewardedAd({ adUnitId })));
        return showAd(ad);
      },
      pay: order =>
        ask(my, 'tradePay', order).then(
          ({ resultCode, memo }) =>
            String(resultCode) === PAID ? { ok: true } : { ok: false, errorCode: Number(resultCode), message: memo },
          ({ code, message }: PlatformError) => ({ ok: false, errorCode: code, message }),
        ),
      permissions: () => settings('getSetting'),
      askPermission: async scopes => void (await ask(my, 'authorize', { scopes })),
      openSettings: () => settings('openSetting'),
      async userInfo() {
        const { response } = await ask(my, 'getOpenUserInfo', {});
        const user = (JSON.parse(response) as { response?: { nickName?: string; avatar?: string } }).response;
        return { nickName: user?.nickName ?? '', avatarUrl: user?.avatar ?? '' };
      },
      toast: content => my.showToast({ content, type: 'none' }),
      diagnose: text => console.info(text),
      files: miniFiles(my),
      async subscribeMessages(entityIds) {
        const { result } = await ask(my, 'requestSubscribeMessage', { entityIds });
        const accepted = result?.subscribedEntityIds ?? [];
        return Object.fromEntries(entityIds.map(id => [id, accepted.includes(id) ? 'accept' : 'reject']));
      },
      loadSubPackage: async (name, progress) => void (await ask(my, 'loadSubpackage', { name }, reportTo(progress))),
    },
  };
}

const TIMED_OUT = 13;

function launch(options: Launch | undefined): LaunchOptions {
  return { scene: Number(options?.scene ?? 0) || 0, query: options?.query ?? {} };
}
