import { type Host, HttpError, type LaunchOptions, type Permissions, type PlatformError, type UserInfo } from '../Host';
import { patientStorage } from '../storage';
import {
  ask,
  ifSoon,
  miniAudio,
  miniFiles,
  miniSocket,
  paid,
  type RandomBytes,
  randomSource,
  reportTo,
  safeArea,
  showAd,
  unpaid,
  updateWatch,
} from './parts';
import type { Ask, Callbacks, MiniPlatform, RewardedAd, ScreenInfo } from './platform';

interface SystemInfo extends ScreenInfo {
  platform: string;
  /** Version of the library under the mini-games. */
  SDKVersion: string;
  model: string;
  benchmarkLevel?: number;
}

interface ButtonStyle {
  type: 'text';
  text: '';
  style: Record<string, string | number>;
}

interface PlatformButton {
  show(): void;
  hide(): void;
  destroy(): void;
}

interface Card {
  title: string;
  imageUrl: string;
  query?: string;
}

/** The global object `wx` of the WeChat mini-games, as far as we call it. */
export interface WechatPlatform extends MiniPlatform, RandomBytes {
  /** Has the random bytes. Old versions have them in the platform itself. */
  getUserCryptoManager?(): RandomBytes;
  getStorageSync(key: string): unknown;
  setStorageSync(key: string, value: string): void;
  removeStorageSync(key: string): void;
  request(
    options: {
      url: string;
      method: string;
      header?: Record<string, string>;
      data?: string;
      timeout?: number;
      dataType: 'text';
    } & Callbacks<{ statusCode: number; data: string }>,
  ): unknown;
  getNetworkType: Ask<{ networkType: string }>;
  getSystemInfoSync(): SystemInfo;
  exitMiniProgram: Ask<unknown>;
  getLaunchOptionsSync(): LaunchOptions;
  onShow(handler: (options: LaunchOptions) => void): void;
  showModal: Ask<
    { confirm: boolean },
    { title: string; content: string; showCancel: boolean; confirmText?: string; cancelText?: string }
  >;
  showToast(options: { title: string; icon: 'none' }): void;
  setClipboardData: Ask<unknown, { data: string }>;
  login: Ask<{ code: string }>;
  vibrateShort: Ask<unknown, { type: 'medium' }>;
  showShareMenu?(options: { withShareTicket: boolean; menus: string[] }): void;
  onShareAppMessage(card: () => Card): void;
  onShareTimeline?(card: () => Card): void;
  shareAppMessage(card: Card): void;
  createRewardedVideoAd(options: { adUnitId: string }): RewardedAd;
  requestMidasPayment: Ask<unknown, Record<string, unknown>>;
  /** Tells whether an iPhone can pay. Absent on old versions, where none can. */
  checkIsSupportMidasPayment?: Ask<{ data?: { allow_pay?: boolean } }>;
  getSetting: Ask<{ authSetting: Permissions }>;
  openSetting: Ask<{ authSetting: Permissions }>;
  authorize: Ask<unknown, { scope: string }>;
  getUserInfo: Ask<{ userInfo: UserInfo }>;
  createUserInfoButton(options: ButtonStyle): PlatformButton & {
    onTap(handler: (event: { userInfo?: UserInfo }) => void): void;
  };
  createGameClubButton(options: ButtonStyle & { icon: '' }): PlatformButton;
  getGameClubData: Ask<{ iv: string; encryptedData: string }, { dataTypeList: readonly unknown[] }>;
  /** Absent on old versions. */
  getLogManager?(options: { level: 0 }): { info(text: string): void };
  requestSubscribeMessage: Ask<Record<string, string>, { tmplIds: string[] }>;
}

/** The platform's code for devices that cannot pay. */
const NO_PAYMENT = 701001;
const OLD_IPHONE = '当前设备暂不支持购买，请将系统更新到 iOS 15 以上，并将微信更新到最新版本';

async function canPay(wx: WechatPlatform): Promise<boolean> {
  const { platform } = wx.getSystemInfoSync();
  if (platform.toLowerCase() !== 'ios') return true;
  if (!wx.checkIsSupportMidasPayment) return false;
  // Without an answer, the payment itself will tell.
  const answer = await ifSoon(ask(wx, 'checkIsSupportMidasPayment', {}));
  return answer?.data?.allow_pay !== false;
}

/** The client as a mini-game inside WeChat. */
export async function wechatHost(wx: WechatPlatform): Promise<Host> {
  const randomBytes = await randomSource(wx.getUserCryptoManager?.() ?? wx);
  const ads = new Map<string, RewardedAd>();
  const settings = async (page: 'getSetting' | 'openSetting') => (await ask(wx, page, {})).authSetting;
  const copyText = (data: string) =>
    ask(wx, 'setClipboardData', { data }).then(
      () => true,
      () => false,
    );
  let log: { info(text: string): void } | undefined;

  return {
    platform: 'wechat',
    storage: patientStorage({
      // A key that was never written reads as an empty text.
      get: key => String(wx.getStorageSync(key) ?? '') || null,
      set: (key, value) => wx.setStorageSync(key, value),
      remove: key => wx.removeStorageSync(key),
    }),
    now: () => performance.now(),
    wallClock: () => Date.now(),
    connect: url => miniSocket(wx, url),
    async http(url, { method = 'GET', headers, body, timeout } = {}) {
      const options = {
        url,
        method,
        header: headers,
        data: body,
        dataType: 'text' as const,
        timeout: timeout || undefined,
      };
      try {
        const answer = await ask(wx, 'request', options);
        return { status: answer.statusCode, text: answer.data };
      } catch (error) {
        const { message } = error as PlatformError;
        throw new HttpError(`${method} ${url}: ${message}`, /time ?out/i.test(message));
      }
    },
    randomBytes,
    isOnline: () =>
      ask(wx, 'getNetworkType', {}).then(
        answer => answer.networkType !== 'none',
        () => false,
      ),
    async device() {
      const { platform, model, benchmarkLevel } = wx.getSystemInfoSync();
      return { system: platform.toLowerCase(), model, benchmarkLevel };
    },
    launchOptions: () => launch(wx.getLaunchOptionsSync()),
    safeArea: () => safeArea(wx, wx.getSystemInfoSync()),
    onShow: handler => wx.onShow(options => handler(launch(options))),
    onHide: handler => wx.onHide(handler),
    showModal: ({ showCancel = true, until: _, ...modal }) =>
      ask(wx, 'showModal', { ...modal, showCancel }).then(answer => answer.confirm),
    copyText,
    // The platform opens no foreign pages; the player can paste the address into a browser.
    openUrl: url => void copyText(url),
    restart: () => (wx.restartMiniProgram ? wx.restartMiniProgram({}) : wx.exitMiniProgram({})),
    end: () => wx.exitMiniProgram({}),
    audio: miniAudio(wx),
    miniGame: {
      login: () => ask(wx, 'login', {}),
      checkUpdate: updateWatch(wx),
      libraryVersion: () => wx.getSystemInfoSync().SDKVersion,
      keepScreenOn: () => wx.setKeepScreenOn?.({ keepScreenOn: true }),
      vibrate: async () => void (await ask(wx, 'vibrateShort', { type: 'medium' })),
      exit: () => wx.exitMiniProgram({}),
      setShareMenu(card) {
        wx.showShareMenu?.({ withShareTicket: true, menus: ['shareAppMessage', 'shareTimeline'] });
        wx.onShareAppMessage(card);
        wx.onShareTimeline?.(card);
      },
      share: card => wx.shareAppMessage(card),
      showRewardedVideo(adUnitId) {
        let ad = ads.get(adUnitId);
        if (!ad) ads.set(adUnitId, (ad = wx.createRewardedVideoAd({ adUnitId })));
        return showAd(ad);
      },
      async pay(order) {
        if (!(await canPay(wx))) return { ok: false, explanation: OLD_IPHONE };
        const result = await ask(wx, 'requestMidasPayment', order).then(paid, unpaid);
        return result.errorCode === NO_PAYMENT ? { ...result, explanation: OLD_IPHONE } : result;
      },
      consents: {
        permissions: () => settings('getSetting'),
        ask: async scope => void (await ask(wx, 'authorize', { scope })),
        openSettings: () => settings('openSetting'),
        userInfo: async () => (await ask(wx, 'getUserInfo', {})).userInfo,
        async subscribeMessages(tmplIds) {
          const answer = await ask(wx, 'requestSubscribeMessage', { tmplIds });
          return Object.fromEntries(tmplIds.map(id => [id, choice(answer[id])]));
        },
      },
      createUserInfoButton(rect, tapped) {
        const button = wx.createUserInfoButton(invisible(rect));
        button.onTap(event => tapped(event.userInfo ?? null));
        return button;
      },
      createGameClubButton: rect => wx.createGameClubButton({ ...invisible(rect), icon: '' }),
      gameClubData: dataTypeList => ask(wx, 'getGameClubData', { dataTypeList }),
      toast: title => wx.showToast({ title, icon: 'none' }),
      diagnose(text) {
        log ??= wx.getLogManager?.({ level: 0 });
        log?.info(text);
      },
      files: miniFiles(wx),
      loadSubPackage: async (name, progress) => void (await ask(wx, 'loadSubpackage', { name }, reportTo(progress))),
    },
  };
}

function launch({ scene, query }: LaunchOptions): LaunchOptions {
  return { scene, query: query ?? {} };
}

function choice(answer: string | undefined): 'accept' | 'reject' | 'ban' {
  return answer === 'accept' || answer === 'ban' ? answer : 'reject';
}

/** A button of the platform that lies unseen over one of ours. */
function invisible({ x, y, width, height }: { x: number; y: number; width: number; height: number }): ButtonStyle {
  return {
    type: 'text',
    text: '',
    style: {
      left: x,
      top: y,
      width,
      height,
      lineHeight: height,
      backgroundColor: '#ff000000',
      color: '#ffffff',
      textAlign: 'center',
      fontSize: 13,
      borderRadius: 0,
    },
  };
}
