import { base64 } from '@scure/base';
import type { Host, LaunchOptions } from '../Host';
import {
  type Asked,
  Foreground,
  foreignBuffer,
  menuButton,
  noteFolder,
  Refused,
  reply,
  rewardedAd,
  type StandInDevice,
  safeAreaOf,
  screenOf,
  silentPlayer,
  transfer,
  unless,
  updateManager,
} from './mini';
import type { Simulator } from './simulator';

const reason = ({ message, code, details }: Refused) => ({ error: code ?? 10, errorMessage: message, ...details });
const answer = <Result>(options: Asked<Result>, work: () => Result | Promise<Result>) => reply(options, reason, work);

/** Characters that one key of the storage takes. */
const KEY_LIMIT = 200 * 1024;

const HTTP_ERROR = 19;

/** Whatever came of a payment, the call succeeds. */
const payCodes = { paid: '9000', cancelled: '6001', failed: '4000', pending: '8000', unknown: '6004' };

/** Since this version of the platform's program, sockets take and give bytes; before, Base64. */
const BYTES_SINCE = [10, 5, 16];

interface Message {
  data: ArrayBuffer | string;
  isBuffer?: boolean;
}

/** Plays the global object `my` of the Alipay mini-games over the host that the program really runs on. */
export function standInAlipay(base: Host, simulator: Simulator, device: StandInDevice) {
  const foreground = new Foreground(base);
  const folder = noteFolder(simulator);
  const needsTap = (name: string) => unless(!simulator.inTap(), `${name} must be called from a tap`, 2);
  const system = () => {
    const { screen } = base.safeArea();
    const { system: platform, model, clientVersion: version } = device;
    return { platform, model, version, ...screenOf(screen) };
  };

  const my = {
    env: { USER_DATA_PATH: 'https://usr', clientVersion: device.clientVersion },

    // The program
    getSystemInfoSync: system,
    getWindowInfo() {
      const safeArea = base.safeArea();
      return { ...screenOf(safeArea.screen), ...safeAreaOf(safeArea, device) };
    },
    getMenuButtonBoundingClientRect: () => menuButton(base.safeArea()),
    getLaunchOptionsSync: () => base.launchOptions(),
    onShow: (handler: (options?: LaunchOptions) => void) => foreground.onShow(handler),
    onHide: (handler: () => void) => foreground.onHide(handler),
    exitProgram: (options: Asked<void>) =>
      answer(options, () => {
        needsTap('exitProgram');
        base.end();
      }),
    restartMiniProgram: (options: Asked<void>) =>
      answer(options, () => {
        needsTap('restartMiniProgram');
        base.restart();
      }),
    getUpdateManager: () => updateManager(base, simulator),
    loadSubpackage(options: Asked<void> & { name: string }) {
      answer(options, () => simulator.note('loadSubPackage', options.name));
      return undefined;
    },

    // The device
    getStorageSync: ({ key }: { key: string }) => ({ data: base.storage.get(key), success: true }),
    setStorageSync({ key, data }: { key: string; data: string }) {
      if (data.length > KEY_LIMIT) return { error: 14, errorMessage: 'the data is too long', success: false };
      base.storage.set(key, data);
      return { success: true };
    },
    removeStorageSync({ key }: { key: string }) {
      base.storage.remove(key);
      return { success: true };
    },
    setClipboard: (options: Asked<void> & { text: string }) =>
      answer(options, async () => unless(!(await base.copyText(options.text)), 'not copied')),
    setKeepScreenOn: (options: Asked<void> & { keepScreenOn: boolean }) =>
      answer(options, () => simulator.note('keepScreenOn')),
    vibrateShort: (options: Asked<void>) => answer(options, () => simulator.note('vibrate')),
    createInnerAudioContext: silentPlayer,
    getFileSystemManager: () => ({
      access: (options: Asked<void> & { path: string }) => answer(options, () => folder.access(options.path)),
      readdir: (options: Asked<{ files: string[] }> & { dirPath: string }) =>
        answer(options, () => ({ files: folder.list(options.dirPath) })),
      rmdir: (options: Asked<void> & { dirPath: string; recursive?: boolean }) =>
        answer(options, () => folder.remove(options.dirPath)),
      unzip: (options: Asked<void> & { zipFilePath: string; targetPath: string }) =>
        answer(options, () => folder.unzip(options.targetPath)),
    }),

    // The network
    getNetworkType: (options: Asked<{ networkAvailable: boolean }>) =>
      answer(options, async () => ({ networkAvailable: await base.isOnline() })),
    request: (
      options: Asked<{ status: number; data: string }> & {
        url: string;
        method?: string;
        headers?: Record<string, string>;
        data?: string;
        timeout?: number;
        dataType?: string;
      },
    ) =>
      answer(options, async () => {
        const { url, headers, data: body, timeout } = options;
        const method = options.method === 'POST' ? 'POST' : 'GET';
        const { status, text: data } = await base.http(url, { method, headers, body, timeout });
        if (status >= 400) throw new Refused('http status error', HTTP_ERROR, { status, data });
        return { status, data };
      }),
    downloadFile(options: Asked<{ tempFilePath: string }> & { url: string }) {
      const task = transfer();
      answer(options, async () => {
        const { status, text } = await base.http(options.url);
        if (status >= 400) throw new Refused('http status error', HTTP_ERROR, { status });
        task.report(text.length);
        return { tempFilePath: 'https://tmp/download' };
      });
      return task;
    },
    /** Without `multiple` there is one socket for the whole game and no object for it. */
    connectSocket({ url }: { url: string; multiple: true }) {
      const socket = base.connect(url);
      const version = device.clientVersion.split('.').map(Number);
      const differing = BYTES_SINCE.findIndex((part, i) => part !== version[i]);
      const hasBytes = differing < 0 || version[differing]! > BYTES_SINCE[differing]!;
      const message = (data: Uint8Array): Message =>
        hasBytes ? { data: foreignBuffer(data) } : { data: base64.encode(data), isBuffer: true };
      return {
        onOpen: (handler: () => void) => void (socket.onOpen = handler),
        onMessage: (handler: (event: { data: Message }) => void) =>
          void (socket.onMessage = data => handler({ data: message(data) })),
        onError: (handler: (event: { error: number; errorMessage: string }) => void) =>
          void (socket.onError = errorMessage => handler({ error: 12, errorMessage })),
        onClose: (handler: (event: { code: number; reason: string }) => void) =>
          void (socket.onClose = (code, reason) => handler({ code, reason })),
        send({ data, isBuffer }: Message) {
          if (typeof data === 'string') socket.send(isBuffer ? base64.decode(data) : new TextEncoder().encode(data));
          else if (hasBytes) socket.send(new Uint8Array(data));
        },
        close: (_options: object) => socket.close(),
      };
    },

    // Dialogs
    confirm: (
      options: Asked<{ confirm: boolean }> & {
        title: string;
        content: string;
        confirmButtonText?: string;
        cancelButtonText?: string;
      },
    ) =>
      answer(options, async () => {
        const { title, content, confirmButtonText: confirmText, cancelButtonText: cancelText } = options;
        return { confirm: await base.showModal({ title, content, confirmText, cancelText }) };
      }),
    alert: (options: Asked<void> & { title: string; content: string; buttonText?: string }) =>
      answer(options, async () => {
        const { title, content, buttonText: confirmText } = options;
        await base.showModal({ title, content, confirmText, showCancel: false });
      }),
    showToast: ({ content }: { content: string; type?: string }) => simulator.note('toast', content),

    // The player
    getAuthCode: (options: Asked<{ authCode: string }> & { scopes: string }) =>
      answer(options, async () => {
        unless((await simulator.assume('login', null, ['ok', 'failed'])) === 'failed', 'getAuthCode failed');
        return { authCode: 'simulator-login-code' };
      }),

    // Sharing, videos and payment
    /** Set by the game. */
    onShareAppMessage: undefined as (() => { title: string; imageUrl: string }) | undefined,
    showSharePanel: () =>
      void foreground.leaveFor(simulator.ask('share', my.onShareAppMessage?.(), ['back in the game'])),
    createRewardedAd: ({ adUnitId }: { adUnitId: string }) => rewardedAd(simulator, adUnitId, reason),
    requestGamePayment: (options: Asked<{ resultCode: string }> & { customId: string; buyQuantity: number }) =>
      answer(options, async () => {
        const { customId, buyQuantity } = options;
        unless(device.system !== 'android', 'requestGamePayment: Android only', 3);
        unless(typeof customId !== 'string' || !(buyQuantity > 0), 'requestGamePayment: wrong order', 2);
        const ends = ['paid', 'cancelled', 'failed', 'pending', 'unknown'] as const;
        return { resultCode: payCodes[await simulator.ask('pay', { customId, buyQuantity }, ends)] };
      }),
    /** Every touch; simulated fingers lift somewhere on the screen. */
    onTouchEnd: (handler: (event: { touches: object[] }) => void) => simulator.onTap(() => handler({ touches: [] })),
  };
  return my;
}
