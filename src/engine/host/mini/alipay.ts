import { type Host, HttpError, type LaunchOptions, type PayResult, PlatformError, type ShareCard } from '../Host';
import { patientStorage } from '../storage';
import {
  ask,
  given,
  isBefore,
  miniAudio,
  miniFiles,
  miniSocket,
  paid,
  randomSource,
  refusal,
  reportTo,
  safeArea,
  showAd,
  unpaid,
  updateWatch,
} from './parts';
import type { Ask, MiniPlatform, Refusal, RewardedAd, ScreenInfo } from './platform';

interface SystemInfo extends ScreenInfo {
  platform: string;
  model: string;
}

interface Launch {
  /** A number, as a text on some versions. */
  scene?: number | string;
  query?: Record<string, string>;
}

interface Card {
  title: string;
  imageUrl: string;
  /** What mini-programs call the picture. */
  bgImgUrl?: string;
  query?: string;
}

/** Older versions return what went wrong; no version throws it. */
interface Stored {
  success?: boolean;
  error?: number | string;
  errorMessage?: string;
}

/** The global object `my` of the Alipay mini-games, as far as we call it. */
export interface AlipayPlatform extends MiniPlatform {
  env: MiniPlatform['env'] & { clientVersion?: string };
  getStorageSync(options: { key: string }): { data?: unknown };
  setStorageSync(options: { key: string; data: string }): Stored | undefined;
  removeStorageSync(options: { key: string }): unknown;
  request(options: {
    url: string;
    method: string;
    headers?: Record<string, string>;
    data?: string;
    timeout?: number;
    dataType: 'text';
    success(answer: { status: number; data: string }): void;
    fail(reason?: Refusal & { data?: unknown }): void;
  }): unknown;
  getNetworkType: Ask<{ networkAvailable?: boolean }>;
  getSystemInfoSync(): SystemInfo;
  getWindowInfo?(): Pick<SystemInfo, 'safeArea'>;
  getLaunchOptionsSync(): Launch;
  onShow(handler: (options?: Launch) => void): void;
  onTouchEnd(handler: () => void): void;
  confirm: Ask<
    { confirm: boolean },
    { title: string; content: string; confirmButtonText?: string; cancelButtonText?: string }
  >;
  alert: Ask<unknown, { title: string; content: string; buttonText?: string }>;
  showToast(options: { content: string; type: 'none' }): void;
  setClipboard: Ask<unknown, { text: string }>;
  getAuthCode: Ask<{ authCode: string }, { scopes: 'auth_base' }>;
  vibrateShort: Ask<unknown>;
  /** Set by the game. The platform asks for the card whenever the player shares. */
  onShareAppMessage?: (() => Card) | undefined;
  showSharePanel(): void;
  createRewardedAd(options: { adUnitId: string }): RewardedAd;
  /** Absent on old versions, and on iPhones. A payment that was cancelled is a success of the call, too. */
  requestGamePayment?: Ask<{ resultCode?: string | number }, { customId: string; buyQuantity: number }>;
  /** Leaves a mini-game. The other one is documented for mini-programs. */
  exitProgram?: Ask<unknown>;
  exitMiniProgram?: Ask<unknown>;
}

/** Codes of failed requests: the server's answer was no success, or there was none in time. */
const HTTP_ERROR = 19;
const TIMED_OUT = 13;

/** Codes of payments: the money was taken, and nobody knows yet whether it was. */
const PAID = 9000;
const PENDING = [8000, 6004];

/** Since this version of the platform's program, sockets take bytes as they are. */
const BYTES_SINCE = '10.5.16';

/** The client as a mini-game inside Alipay. */
export async function alipayHost(my: AlipayPlatform): Promise<Host> {
  const randomBytes = await randomSource();
  const ads = new Map<string, RewardedAd>();
  let menuCard = (): ShareCard => ({ title: '', imageUrl: '' });
  const copyText = (text: string) =>
    ask(my, 'setClipboard', { text }).then(
      () => true,
      () => false,
    );
  // Players share from the platform's menu or from the panel that we open.
  let panelCard: ShareCard | undefined;
  my.onShareAppMessage = () => {
    const { title, imageUrl, query } = panelCard ?? menuCard();
    panelCard = undefined;
    return { title, imageUrl, bgImgUrl: imageUrl, query };
  };
  // The platform lets the game go only while it answers a finger. At other times the next one leads out.
  const leave = (restart?: Ask<unknown>) => {
    const go = () => (restart ?? my.exitProgram ?? my.exitMiniProgram)?.call(my, {});
    go();
    my.onTouchEnd(go);
  };

  return {
    platform: 'alipay',
    storage: patientStorage({
      get: key => {
        const { data } = my.getStorageSync({ key });
        return typeof data === 'string' ? data : null;
      },
      set(key, data) {
        const { success, error, errorMessage } = my.setStorageSync({ key, data }) ?? {};
        if (success === false || error) throw new PlatformError(errorMessage ?? `"${key}" is not stored`);
      },
      remove: key => void my.removeStorageSync({ key }),
    }),
    now: () => performance.now(),
    wallClock: () => Date.now(),
    connect: url => miniSocket(my, url, isBefore(my.env.clientVersion ?? '', BYTES_SINCE)),
    http: (url, { method = 'GET', headers, body, timeout } = {}) =>
      new Promise((resolve, reject) => {
        my.request({
          ...given({ url, method, headers, data: body, timeout: timeout || undefined, dataType: 'text' as const }),
          success: ({ status, data }) => resolve({ status, text: data }),
          fail(reason) {
            const { message, code } = refusal(reason);
            if (code === HTTP_ERROR) resolve({ status: reason?.status ?? 500, text: String(reason?.data ?? '') });
            else
              reject(new HttpError(`${method} ${url}: ${message}`, code === TIMED_OUT || /time ?out/i.test(message)));
          },
        });
      }),
    randomBytes,
    isOnline: () =>
      ask(my, 'getNetworkType', {}).then(
        answer => answer.networkAvailable !== false,
        () => true,
      ),
    async device() {
      const { platform, model } = my.getSystemInfoSync();
      return { system: platform.toLowerCase(), model };
    },
    launchOptions: () => launch(my.getLaunchOptionsSync()),
    safeArea: () => safeArea(my, { ...my.getSystemInfoSync(), ...my.getWindowInfo?.() }),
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
    restart: () => leave(my.restartMiniProgram),
    end: () => leave(),
    audio: miniAudio(my),
    miniGame: {
      login: async () => ({ code: (await ask(my, 'getAuthCode', { scopes: 'auth_base' })).authCode }),
      checkUpdate: updateWatch(my),
      keepScreenOn: () => my.setKeepScreenOn?.({ keepScreenOn: true }),
      vibrate: async () => void (await ask(my, 'vibrateShort', {})),
      exit: () => leave(),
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
      async pay(order) {
        if (!my.requestGamePayment) return { ok: false, explanation: '请将支付宝更新到最新版本后再购买' };
        const { customId, buyQuantity } = order as { customId: string; buyQuantity: number };
        return ask(my, 'requestGamePayment', { customId, buyQuantity }).then(outcome, unpaid);
      },
      toast: content => my.showToast({ content, type: 'none' }),
      diagnose: text => console.info(text),
      files: miniFiles(my),
      loadSubPackage: async (name, progress) => void (await ask(my, 'loadSubpackage', { name }, reportTo(progress))),
    },
  };
}

/** How a payment ended, by the platform's code for it. */
function outcome({ resultCode }: { resultCode?: string | number }): PayResult {
  const errorCode = Number(resultCode);
  if (errorCode === PAID) return paid();
  const result = { ok: false, errorCode, message: `payment ended with code ${resultCode}` };
  if (!PENDING.includes(errorCode)) return result;
  // The money may be gone already, and the player would pay twice.
  return { ...result, isPending: true, explanation: '正在确认支付结果，到账后自动发放，请勿重复支付' };
}

function launch(options: Launch | undefined): LaunchOptions {
  return { scene: Number(options?.scene ?? 0) || 0, query: options?.query ?? {} };
}
