import { isSecure } from '../core/common/http';
import { LocalStorage } from '../core/LocalStorage';
import { logger } from '../core/Logger';
import { neighbour } from '../core/neighbour';
import { G_PACK_ACCOUNT_URLS, G_PACK_CPID } from '../core/PackDefine';
import { type Component, game, host, type Point, type Size, type UserInfo } from '../engine';
import { BundleMgr } from '../ui/assets/BundleMgr';
import { AccountServiceSdk, type LoginData, type LoginRequest } from './SDK/AccountServiceSdk';
import { type Callbacks, ServiceCode, type ServiceResult } from './SDK/ServiceResult';
import { SdkBase, type SdkParam } from './SdkBase';

/** Where the adapter keeps what it must know after a restart. */
const STORAGE_KEY = 'MINIGAME_OPENID';
const STORAGE_VERSION_KEY = 'WXMiniGameVersion';
const SCOPE_USERINFO = 'scope.userInfo';
const LogTag = '[WX_MG_SDK]';
/** Where asset packages lie, in the folder that the platform gives the game. */
const PACKAGE_FOLDER = 'remote';

/** The publisher's names for the game. */
const productId = 'dorvk';
const channelId = 'dorvk';

/** Stands for "nobody" in the store. */
const noOpenId = 'None';

/** The window of the help center, which is loaded when it is first opened. */
interface HelpCenter extends Component {
  init(options: { isVertical: boolean; channelSDK: AccountServiceSdk }): void;
}

/** What the adapter asks of the facade above it. */
interface Facade {
  /** Whether the installed package is older than the content server's. */
  isOutdated(): Promise<boolean>;
}

/** The adapter to the chat platforms and to the publisher's account service. */
export class ThirdSDK extends SdkBase {
  static shareTitle = '';
  static shareImgUrl = '';
  static sdk: AccountServiceSdk | undefined;
  /** The phone's system as the platform names it. */
  static platform = 'devtools';
  private static starting: Promise<ServiceResult> | undefined;
  private static watchesShow = false;

  /** The platform account's name and picture, once the player has let us see them. */
  nickName: string | undefined;
  avatarUrl: string | undefined;
  userInfoBtn: { destroy(): void } | undefined;
  /** Logins that failed since the player was asked last. */
  retryTime = 0;

  constructor(private readonly facade: Facade = { isOutdated: async () => false }) {
    super();
  }

  static get IsInit(): boolean {
    return ThirdSDK.sdk?.isReady ?? false;
  }

  // Start and login

  protected override OnInit({ Cb }: SdkParam): boolean {
    void this.start().then(result => Cb?.(result.code === ServiceCode.ok, result));
    return true;
  }

  /** Gives whether the player will be signed in without being asked for an account. */
  prepareLogin(): boolean {
    void this.start();
    return true;
  }

  /** Several callers share one start; a failed one is repeated by the next caller. */
  protected async start(): Promise<ServiceResult> {
    if (ThirdSDK.IsInit) return { code: ServiceCode.ok, msg: '', data: {} };
    ThirdSDK.platform = await host()
      .device()
      .then(
        ({ system }) => system,
        () => ThirdSDK.platform,
      );
    ThirdSDK.starting ??= new Promise<ServiceResult>(complete => {
      const baseUrlList = G_PACK_ACCOUNT_URLS;
      ThirdSDK.sdk = new AccountServiceSdk({ productId, channelId, cpid: G_PACK_CPID, baseUrlList, complete });
    }).finally(() => {
      ThirdSDK.starting = undefined;
    });
    const result = await ThirdSDK.starting;
    if (result.code === ServiceCode.ok) this.onReady();
    return result;
  }

  private onReady(): void {
    this.registerOnShow();
    host().miniGame?.setShareMenu(shareCard);
  }

  /**
   * `Cb` hears of every attempt. After the second failure the player is asked whether to go on;
   * declining ends the attempts, and `args.gaveUp` is called.
   */
  protected override OnLogin(param: SdkParam): boolean {
    if (!ThirdSDK.sdk || !ThirdSDK.IsInit) {
      logger.error(`${LogTag}MG SDK 未初始化！不可登录！`);
      param.Cb?.(false);
      return false;
    }
    const openid = ThirdSDK.getSession()?.openid;
    const known = openid && openid !== noOpenId ? { login_openid: openid } : {};
    void this.logIn({ version: 'base', method: 'minigame', ...known }).then(async result => {
      if (result.code === ServiceCode.ok) {
        param.Cb?.(true, result.data);
        return;
      }
      param.Cb?.(false, result.data);
      this.retryTime++;
      if (this.retryTime > 1) {
        this.retryTime = 0;
        if (!(await host().showModal({ title: '提示', content: '登录失败,尝试登录？' }))) {
          (param.args?.['gaveUp'] as (() => void) | undefined)?.();
          return;
        }
      }
      this.OnLogin(param);
    });
    return true;
  }

  /** One attempt. */
  protected async logIn(request: LoginRequest): Promise<ServiceResult<LoginData>> {
    const result = await new Promise<ServiceResult<LoginData>>(complete => ThirdSDK.sdk!.login(request, { complete }));
    this.m_bIsInit = result.code === ServiceCode.ok;
    if (!this.m_bIsInit) logger.warn(`${LogTag}login`, result.code, result.msg);
    ThirdSDK.saveSession(this.m_bIsInit ? result.data.login_openid : noOpenId);
    return result;
  }

  static saveSession(openid: string): void {
    LocalStorage.set(STORAGE_KEY, JSON.stringify({ openid }), true);
  }

  static getSession(): { openid?: string } | undefined {
    try {
      return JSON.parse(String(LocalStorage.get(STORAGE_KEY, true))) as { openid?: string };
    } catch {
      return undefined;
    }
  }

  // Operations of the account service

  protected override OnSetShareInfo({ args, Cb }: SdkParam): boolean {
    ThirdSDK.shareTitle = String(args?.['title'] ?? '');
    ThirdSDK.shareImgUrl = String(args?.['imageUrl'] ?? '');
    Cb?.(true);
    return true;
  }

  protected override OnShare(param: SdkParam): boolean {
    return this.pass(param, (sdk, callbacks) =>
      sdk.share({ ...(param.args as { func: string }), card: shareCard() }, callbacks),
    );
  }

  protected override OnGetShareData(param: SdkParam): boolean {
    return this.pass(param, (sdk, callbacks) => sdk.getShareData(param.args as { func: string }, callbacks));
  }

  protected override OnShareSchedulingReport(param: SdkParam): boolean {
    const report = param.args as Parameters<AccountServiceSdk['shareSchedulingReport']>[0];
    return this.pass(param, (sdk, callbacks) => sdk.shareSchedulingReport(report, callbacks));
  }

  protected override OnShareSchedulingInit(param: SdkParam): boolean {
    return this.pass(param, (sdk, callbacks) => sdk.shareSchedulingInit({ ...param.args }, callbacks));
  }

  protected override OnRewardedVideoAd(param: SdkParam): boolean {
    const adUnitId = String(param.args?.['adUnitId']);
    return this.pass(param, (sdk, callbacks) => sdk.rewardedVideoAd({ adUnitId }, callbacks));
  }

  protected override OnPay(param: SdkParam): boolean {
    const { goods_tag, trade_no, transmit_args, indulge_auth, age, ext, is_debug, env, notify_url } = param.args ?? {};
    const onIos = ThirdSDK.platform === 'ios';
    const order = {
      pay_type: onIos ? 'wxpub' : 'minigame_v2',
      func: onIos ? 'Ioszhifu' : `${ThirdSDK.platform}zhifu`,
      ...{ goods_tag, trade_no, transmit_args, indulge_auth, age, ext, is_debug, env, notify_url },
    };
    const paySuccCallback = param.args?.['paySuccCallback'] as (() => void) | undefined;
    return this.pass(param, (sdk, callbacks) => sdk.pay(order, { ...callbacks, paySuccCallback }));
  }

  protected override OnSdkCheckHasCompensatePayOrder(param: SdkParam): boolean {
    return this.answer(param, sdk => sdk.checkHasCompensatePayOrder());
  }

  protected override OnCompensatePayOrder(param: SdkParam): boolean {
    return this.pass(param, (sdk, callbacks) => sdk.compensatePayOrder({ ...param.args }, callbacks));
  }

  protected override OnTrack(param: SdkParam): boolean {
    return this.pass(param, (sdk, callbacks) => sdk.track(callbacks, param.args as { event: string }));
  }

  protected override OnSetPublicProperties(param: SdkParam): boolean {
    return this.answer(param, sdk => sdk.setPublicProperties({ ...param.args }));
  }

  protected override OnUpdatePublicProperties(param: SdkParam): boolean {
    return this.answer(param, sdk => sdk.updatePublicProperties({ ...param.args }));
  }

  protected override OnDeletePublicProperties(param: SdkParam): boolean {
    return this.answer(param, sdk => sdk.deletePublicProperties({ ...param.args }));
  }

  protected override OnMsgSecCheck(param: SdkParam): boolean {
    const text = param.args as { content: string; scene: number };
    return this.pass(param, (sdk, callbacks) => sdk.msgSecCheck(text, callbacks));
  }

  protected override OnMediaCheckAsync(param: SdkParam): boolean {
    const media = param.args as { urls: string[]; scenes: number[] };
    return this.pass(param, (sdk, callbacks) => sdk.mediaCheckAsync(media, callbacks));
  }

  protected override OnOpenHelper({ Cb }: SdkParam): boolean {
    void this.openHelper().then(
      () => Cb?.(true),
      error => {
        logger.error(`${LogTag}The help center cannot be opened`, error);
        Cb?.(false, error);
      },
    );
    return true;
  }

  private async openHelper(): Promise<void> {
    const node = await BundleMgr.loadPreSync('HelpLayer');
    (node.get('HelpLayer') as HelpCenter).init({ isVertical: true, channelSDK: ThirdSDK.sdk! });
    game.canvas.addChild(node);
  }

  /** Starts an operation whose result goes to `Cb` as it comes. */
  private pass(
    { Cb }: SdkParam,
    operation: (sdk: AccountServiceSdk, callbacks: Callbacks<never>) => Promise<void>,
  ): boolean {
    const complete = (result: ServiceResult<unknown>) => Cb?.(result.code === ServiceCode.ok, result);
    void operation(ThirdSDK.sdk!, { complete });
    return true;
  }

  /** An operation that answers at once. */
  private answer({ Cb }: SdkParam, operation: (sdk: AccountServiceSdk) => unknown): boolean {
    Cb?.(true, operation(ThirdSDK.sdk!));
    return true;
  }

  // The platform account's name and picture

  /** Lays the platform's transparent button over a node, given by its middle and size in the world. */
  createUserInfoButton(worldPosition: Point, size: Size, done?: () => void): void {
    this.destroyUserInfoButton();
    const { visibleSize } = game;
    const { screen } = host().safeArea();
    const across = screen.width / visibleSize.width;
    const down = screen.height / visibleSize.height;
    const width = size.width * across;
    const height = size.height * down;
    const x = worldPosition.x * across - width / 2;
    const y = (visibleSize.height - worldPosition.y) * down - height / 2;
    this.userInfoBtn = host().miniGame?.createUserInfoButton?.({ x, y, width, height }, info => {
      if (!info) return;
      this.takeUserInfo(info);
      done?.();
      this.destroyUserInfoButton();
    });
  }

  destroyUserInfoButton(): void {
    this.userInfoBtn?.destroy();
    this.userInfoBtn = undefined;
  }

  /** Reads them if the player has allowed it before. */
  async getUserInfo(done?: () => void): Promise<void> {
    const consents = host().miniGame?.consents;
    try {
      if (!consents || !(await consents.permissions())[SCOPE_USERINFO]) return;
      this.takeUserInfo(await consents.userInfo());
    } catch (error) {
      logger.warn(`${LogTag}getUserInfo`, error);
      return;
    }
    done?.();
  }

  private takeUserInfo({ nickName, avatarUrl }: UserInfo): void {
    this.nickName = nickName;
    this.avatarUrl = avatarUrl;
    void neighbour('RoleHeadData')?.requestPlatformHeadUrl(this.avatarUrl);
  }

  /** Whether the player has granted a permission. Not called back when the platform does not say. */
  static getSetting(scope: string, callback: (granted: boolean) => void): void {
    host()
      .miniGame?.consents?.permissions()
      .then(
        permissions => callback(permissions[scope] === true),
        error => logger.warn(`${LogTag}getSetting`, error),
      );
  }

  // The rest of the platform

  copyTextToClipboard(text: string): Promise<boolean> {
    return host().copyText(text);
  }

  doVibrate(): void {
    host()
      .miniGame?.vibrate()
      .catch(error => logger.warn(`${LogTag}vibrate`, error));
  }

  exitMiniProgram(): void {
    host().miniGame?.exit();
  }

  getSavePath(): string | undefined {
    return host().miniGame?.files.userPath;
  }

  /** Removes the asset package that was fetched last. */
  async deleteDownloadAssets(): Promise<void> {
    const files = host().miniGame?.files;
    await files?.removeFolder(`${files.userPath}/${PACKAGE_FOLDER}`).catch(() => {});
  }

  /** Fetches the asset package of a version. `done` is called only when all of it is in its place. */
  async downloadAssetBundle(
    baseAddress: string,
    version: string,
    done?: () => void,
    progress?: (written: number, expected: number) => void,
  ): Promise<void> {
    const files = host().miniGame?.files;
    if (!files) return;
    try {
      if (!isSecure(baseAddress)) throw new Error(`Asset packages need HTTPS, not ${baseAddress}`);
      const file = await files.download(`${baseAddress}/${encodeURIComponent(version)}/remote.zip`, progress);
      await files.unzip(file, files.userPath);
      logger.log(`${LogTag}remote`, await files.list(`${files.userPath}/${PACKAGE_FOLDER}`));
    } catch (error) {
      logger.error(`${LogTag}downloadAssetBundle`, error);
      return;
    }
    this.updateStorageVersion(version);
    done?.();
  }

  updateStorageVersion(version: string): void {
    LocalStorage.set(STORAGE_VERSION_KEY, version, true);
  }

  getStorageVersion(): string | undefined {
    const version = String(LocalStorage.get(STORAGE_VERSION_KEY, true) ?? '');
    return version && version !== '0' ? version : undefined;
  }

  /** Watches for a newer version each time the player comes back to the game. */
  registerOnShow(): void {
    if (ThirdSDK.watchesShow || !host().miniGame) return;
    ThirdSDK.watchesShow = true;
    host().onShow(options => {
      logger.log(`${LogTag}onShow`, options);
      this.checkGameUpdate();
    });
  }

  /** The platform keeps one set of handlers, so a version that is ready asks once. */
  checkGameUpdate(): void {
    host().miniGame?.checkUpdate({
      found: has => logger.log(`${LogTag}update`, has),
      ready: async apply => {
        if (!(await this.facade.isOutdated())) return;
        const modal = { title: '更新提示', content: '新版本已经准备好，是否重启应用？' };
        if (await host().showModal(modal)) apply();
      },
      failed: () => logger.log('新版本下载失败'),
    });
  }
}

function shareCard(): { title: string; imageUrl: string } {
  return { title: ThirdSDK.shareTitle, imageUrl: ThirdSDK.shareImgUrl };
}
