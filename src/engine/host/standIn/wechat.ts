import type { Host, Permissions, Rect, UserInfo } from '../Host';
import {
  type Asked,
  Foreground,
  foreignBuffer,
  menuButton,
  noteFolder,
  player,
  type Refused,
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

interface ButtonStyle {
  style: Record<string, string | number>;
}

const reason = ({ message, code }: Refused) => ({ errMsg: message, ...(code !== undefined && { errCode: code }) });
const answer = <Result>(options: Asked<Result>, work: () => Result | Promise<Result>) => reply(options, reason, work);

/** Characters that one key of the storage takes. */
const KEY_LIMIT = 1024 * 1024;

/** What payments on iPhones answer where they are not possible. */
const NO_PAYMENT = 701001;

/** Plays the global object `wx` of the WeChat mini-games over the host that the program really runs on. */
export function standInWechat(base: Host, simulator: Simulator, device: StandInDevice) {
  const foreground = new Foreground(base);
  const granted: Permissions = {};
  const folder = noteFolder(simulator);
  // The button of a dialog is a tap, too.
  let confirmed = false;
  const needsTap = (name: string) =>
    unless(!simulator.inTap() && !confirmed, `${name}:fail can only be invoked by user TAP gesture.`);
  const paysHere = async () =>
    device.system !== 'ios' || (await simulator.assume('payments', null, ['supported', 'unsupported'])) === 'supported';
  const system = () => {
    const safeArea = base.safeArea();
    const { system: platform, model, benchmarkLevel, libraryVersion: SDKVersion } = device;
    return {
      platform,
      model,
      benchmarkLevel,
      SDKVersion,
      ...screenOf(safeArea.screen),
      ...safeAreaOf(safeArea, device),
    };
  };

  return {
    env: { USER_DATA_PATH: 'http://usr' },

    // The program
    getSystemInfoSync: system,
    getMenuButtonBoundingClientRect: () => menuButton(base.safeArea()),
    getLaunchOptionsSync: () => base.launchOptions(),
    onShow: (handler: Parameters<Host['onShow']>[0]) => foreground.onShow(handler),
    onHide: (handler: () => void) => foreground.onHide(handler),
    exitMiniProgram: (options: Asked<void>) => answer(options, () => base.end()),
    restartMiniProgram: (options: Asked<void>) => answer(options, () => base.restart()),
    getUpdateManager: () => updateManager(base, simulator),
    getLogManager: (_options: { level: 0 | 1 }) => ({ info: (text: string) => simulator.note('diagnose', text) }),
    loadSubpackage(options: Asked<void> & { name: string }) {
      const task = transfer();
      answer(options, () => {
        simulator.note('loadSubPackage', options.name);
        task.report(1);
      });
      return task;
    },

    // The device
    getUserCryptoManager: () => ({
      getRandomValues: (options: Asked<{ randomValues: ArrayBuffer }> & { length: number }) =>
        answer(options, () => ({ randomValues: foreignBuffer(base.randomBytes(options.length)) })),
    }),
    getStorageSync: (key: string) => base.storage.get(key) ?? '',
    setStorageSync(key: string, value: string) {
      unless(value.length > KEY_LIMIT, 'setStorageSync:fail entry size limit reached');
      base.storage.set(key, value);
    },
    removeStorageSync: (key: string) => base.storage.remove(key),
    setClipboardData: (options: Asked<void> & { data: string }) =>
      answer(options, async () => unless(!(await base.copyText(options.data)), 'setClipboardData:fail')),
    setKeepScreenOn: (options: Asked<void> & { keepScreenOn: boolean }) =>
      answer(options, () => simulator.note('keepScreenOn')),
    vibrateShort: (options: Asked<void> & { type: 'heavy' | 'medium' | 'light' }) =>
      answer(options, () => simulator.note('vibrate')),
    createInnerAudioContext: silentPlayer,
    onAudioInterruptionBegin: (_handler: () => void) => {},
    onAudioInterruptionEnd: (_handler: () => void) => {},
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
    getNetworkType: (options: Asked<{ networkType: string }>) =>
      answer(options, async () => ({ networkType: (await base.isOnline()) ? 'wifi' : 'none' })),
    request: (
      options: Asked<{ statusCode: number; data: string }> & {
        url: string;
        method?: string;
        header?: Record<string, string>;
        data?: string;
        timeout?: number;
        dataType?: string;
      },
    ) =>
      answer(options, async () => {
        const { url, header: headers, data: body, timeout } = options;
        const method = options.method === 'POST' ? 'POST' : 'GET';
        const { status, text } = await base.http(url, { method, headers, body, timeout });
        return { statusCode: status, data: text };
      }),
    downloadFile(options: Asked<{ tempFilePath: string; statusCode: number }> & { url: string }) {
      const task = transfer();
      answer(options, async () => {
        const { status, text } = await base.http(options.url);
        task.report(text.length);
        return { tempFilePath: 'http://tmp/download', statusCode: status };
      });
      return task;
    },
    connectSocket({ url }: { url: string }) {
      const socket = base.connect(url);
      return {
        onOpen: (handler: () => void) => void (socket.onOpen = handler),
        onMessage: (handler: (event: { data: ArrayBuffer | string }) => void) =>
          void (socket.onMessage = data => handler({ data: foreignBuffer(data) })),
        onError: (handler: (event: { errMsg: string }) => void) =>
          void (socket.onError = errMsg => handler({ errMsg })),
        onClose: (handler: (event: { code: number; reason: string }) => void) =>
          void (socket.onClose = (code, reason) => handler({ code, reason })),
        send({ data }: { data: ArrayBuffer | string }) {
          if (typeof data !== 'string') socket.send(new Uint8Array(data));
        },
        close: (_options: object) => socket.close(),
      };
    },

    // Dialogs
    showModal: (
      options: Asked<{ confirm: boolean }> & {
        title: string;
        content: string;
        showCancel?: boolean;
        confirmText?: string;
        cancelText?: string;
      },
    ) =>
      answer(options, async () => {
        const confirm = await base.showModal(options);
        confirmed = true;
        setTimeout(() => (confirmed = false));
        return { confirm };
      }),
    showToast: ({ title }: { title: string; icon?: string }) => simulator.note('toast', title),

    // The player and the permissions
    login: (options: Asked<{ code: string }>) =>
      answer(options, async () => {
        unless((await simulator.assume('login', null, ['ok', 'failed'])) === 'failed', 'login:fail');
        return { code: 'simulator-login-code' };
      }),
    getSetting: (options: Asked<{ authSetting: Permissions }>) =>
      answer(options, () => ({ authSetting: { ...granted } })),
    openSetting: (options: Asked<{ authSetting: Permissions }>) =>
      answer(options, async () => {
        needsTap('openSetting');
        const choice = await simulator.ask('openSettings', granted, ['allow all', 'leave']);
        if (choice === 'allow all') for (const scope of Object.keys(granted)) granted[scope] = true;
        return { authSetting: { ...granted } };
      }),
    authorize: (options: Asked<void> & { scope: string }) =>
      answer(options, async () => {
        // This one is only given by the platform's own button.
        unless(options.scope === 'scope.userInfo', 'authorize:fail auth deny');
        granted[options.scope] = (await simulator.ask('askPermission', options.scope, ['allow', 'refuse'])) === 'allow';
        unless(!granted[options.scope], 'authorize:fail auth deny');
      }),
    getUserInfo: (options: Asked<{ userInfo: UserInfo }>) =>
      answer(options, () => {
        unless(!granted['scope.userInfo'], 'getUserInfo:fail auth deny');
        return { userInfo: player };
      }),
    createUserInfoButton({ style }: ButtonStyle) {
      let tapped = (_event: { userInfo?: UserInfo }) => {};
      const button = simulator.button('createUserInfoButton', place(style), async () => {
        const allowed = (await simulator.ask('share the user information', null, ['allow', 'refuse'])) === 'allow';
        granted['scope.userInfo'] = allowed;
        tapped(allowed ? { userInfo: player } : {});
      });
      return { ...button, onTap: (handler: typeof tapped) => void (tapped = handler) };
    },
    requestSubscribeMessage: (options: Asked<Record<string, string>> & { tmplIds: string[] }) =>
      answer(options, async () => {
        needsTap('requestSubscribeMessage');
        const choice = await simulator.ask('subscribeMessages', options.tmplIds, ['accept', 'reject', 'ban']);
        return Object.fromEntries(options.tmplIds.map(id => [id, choice]));
      }),

    // The game club
    createGameClubButton: ({ style }: ButtonStyle) =>
      simulator.button('createGameClubButton', place(style), () => {
        void foreground.leaveFor(simulator.ask('game club', null, ['back in the game']));
      }),
    getGameClubData: (options: Asked<{ iv: string; encryptedData: string }> & { dataTypeList: readonly unknown[] }) =>
      answer(options, () => ({ iv: 'simulator-iv', encryptedData: 'simulator-data' })),

    // Sharing, videos and payment
    showShareMenu: (_options: { withShareTicket?: boolean; menus?: string[] }) => {},
    onShareAppMessage: (card: () => object) => simulator.note('setShareMenu', card),
    onShareTimeline: (_card: () => object) => {},
    shareAppMessage: (card: object) => void foreground.leaveFor(simulator.ask('share', card, ['back in the game'])),
    createRewardedVideoAd: ({ adUnitId }: { adUnitId: string }) => rewardedAd(simulator, adUnitId, reason),
    checkIsSupportMidasPayment: (options: Asked<{ data: { allow_pay: boolean } }>) =>
      answer(options, async () => ({ data: { allow_pay: await paysHere() } })),
    requestMidasPayment: (options: Asked<void> & Record<string, unknown>) =>
      answer(options, async () => {
        unless(!(await paysHere()), 'requestMidasPayment:fail', NO_PAYMENT);
        const { success, fail, ...order } = options;
        const end = await simulator.ask('pay', order, ['paid', 'cancelled', 'failed']);
        unless(end !== 'paid', `requestMidasPayment:fail ${end}`, end === 'cancelled' ? -2 : -1);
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
