import type { AccountForm, Credentials } from '../../ChannelSdk/BrowserSDK';
import { SdkHelper, type SignedIn } from '../../ChannelSdk/SdkHelper';
import { TrackReportMgr } from '../../ChannelSdk/TrackReportMgr';
import { httpRequest } from '../../core/common/http';
import { DataMgr } from '../../core/DataMgr';
import { EPlatform, IS_DEVELOP, shareurl } from '../../core/Define';
import { ELocalStorage } from '../../core/ELocalStorage';
import { COMMON_MSG, JOB_ID, RES, SDK_REPORT_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { LocalStorage } from '../../core/LocalStorage';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { neighbour } from '../../core/neighbour';
import { G_PACK_CHANNEL, G_PACK_SUBCHANNEL } from '../../core/PackDefine';
import { UserTransmitData } from '../../core/UserTransmitData';
import { Config } from '../../data/store/Config';
import { game, host, keepLine } from '../../engine';
import type { Refusal } from '../../net/Refusal';
import { serverproto } from '../../net/schema';
import { WS } from '../../net/WS';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { errorText } from '../../ui/feedback/failure';
import { showTips } from '../../ui/feedback/tips';
import { playMusic } from '../../ui/sound/SoundMgr';
import { G_ServerListData } from '../servers/ServerListData';
import { UserData } from '../UserData';
import { Cancelled, CancelScope } from './CancelScope';
import { LoadingBar } from './LoadingBar';
import type { LoginScreen, LoginStage } from './LoginScreen';

const { ERROR_OK, ERROR_ROLE_NOT_FOUND, ERROR_SDK_LOGIN_EXPIRE, ERROR_SDK_LOGIN_FAILED } = serverproto.ErrorCode;

/** The game server no longer believes who the player is. */
const doubted: readonly number[] = [ERROR_SDK_LOGIN_EXPIRE, ERROR_SDK_LOGIN_FAILED];

/** Milliseconds that a connection may take to open, and the role to arrive after the login. */
const connectLimit = 15_000;
const roleLimit = 30_000;

/** Milliseconds after which a player who is being signed in gets a button to try again. */
const patience = 20_000;

const agreementKey = 'agreement';

/** Also said before the tables with all texts are there. */
const notLoaded = '加载失败，请检查网络后重试';

/**
 * The steps from the start of the program into the game: who plays, the tables, the server, the connection, the role.
 * It needs no picture; the login page shows its stages and passes the player's taps on.
 */
export class LoginFlow {
  stage: LoginStage = 'hidden';
  /** What the account form shows while it is open. */
  form: AccountForm | undefined;
  private static noticesShown = false;
  private scope = new CancelScope();
  private started = false;
  /** The game enters by itself only once for each sign-in: after a failure the player decides. */
  private autoEntryUsed = false;
  /** Whose servers the list shows. */
  private listedFor = '';
  private submitForm: ((typed?: Credentials) => void) | undefined;
  private stopWaiting = () => {};
  /** When each stage began, to tell where the time went. */
  private times: [LoginStage, number][] = [];

  constructor(private readonly screen: LoginScreen) {
    TrackReportMgr.init();
  }

  // Taps and calls from outside

  /** Leaves the flow wherever the player stands on it. Called whenever the page opens. */
  init(): void {
    this.begin();
    this.enter('hidden');
  }

  /** Finds out who plays. Called when the program has started, and by the button after a failure. */
  showLogin(): void {
    this.started = true;
    const scope = this.begin();
    void game.usable.then(() => playMusic());
    void this.run(scope, async () => {
      SdkHelper.isTestLogin = LocalStorage.get(ELocalStorage.isTestLogin, true) === '1';
      if (SdkHelper.isTestLogin) {
        const account = String(LocalStorage.get(ELocalStorage.account, true) ?? '');
        UserData.Instance.setLoginInf(account, '', '', EPlatform.VCHECK);
        await this.onLoginSuccess(scope);
      } else this.startAuth(scope);
    });
  }

  /** Another player may sign in. */
  relogin(): void {
    UserData.Instance.forgetAccount();
    this.showLogin();
  }

  /** The native shell has changed the account. */
  sdkSwitchAccount(ok: boolean, uid: string, token: string): void {
    this.init();
    if (SdkHelper.isNative) this.onAuthResult(this.scope, ok, { uid, token });
    else this.relogin();
  }

  /** Back to the servers, for a player who is signed in. During a sign-in the flow leads there by itself. */
  showBtns(): void {
    if (['signingIn', 'form', 'signInFailed', 'loadingTables'].includes(this.stage)) return;
    if (!UserData.Instance.openId) {
      // Before the very first login there is nothing to go back to.
      if (this.started) this.showLogin();
      return;
    }
    const scope = this.begin();
    this.enter('loadingTables');
    void this.run(scope, () => this.showServer(scope));
  }

  /** The player has filled in the form. */
  submit(account: string, password: string): void {
    const name = account.trim();
    if (!name) void showTips('账号不能为空');
    else this.submitForm?.({ account: name, password });
  }

  /** The button that enters the chosen server. */
  login(): void {
    const { scope } = this;
    if (this.stage === 'servers') void this.run(scope, () => this.tryToEnter(scope));
  }

  /** The button for the notices; they also open by themselves once. */
  async sendNoticeReq(): Promise<void> {
    try {
      const notices = await this.scope.until(UserData.Instance.getNotice());
      // A player who was faster than the notices is on the way into the game.
      if (this.stage === 'servers') this.screen.showNotices(notices);
    } catch (reason) {
      logger.warn('No notices are shown', reason);
    }
  }

  /** Whether the player has accepted the terms on this device. */
  get agreed(): boolean {
    return LocalStorage.get(agreementKey, true) === '1';
  }

  set agreed(value: boolean) {
    LocalStorage.set(agreementKey, value ? '1' : '0', true);
  }

  // Signing in

  private startAuth(scope: CancelScope): void {
    this.awaitAnswer(scope);
    SdkHelper.login(
      (ok, data) => this.onAuthResult(scope, ok, data),
      form => this.openForm(scope, form),
    );
  }

  /** Some platforms say nothing when the player closes their window. A late answer still counts. */
  private awaitAnswer(scope: CancelScope): void {
    this.enter('signingIn');
    this.stopWaiting();
    this.stopWaiting = game.after(patience, () => {
      if (!scope.ended && this.stage === 'signingIn') this.enter('signInFailed');
    });
  }

  /** The platform answers when it likes, and may answer again; only the first account of a scope counts. */
  private onAuthResult(scope: CancelScope, ok: boolean, data: SignedIn | string): void {
    const awaited = ['hidden', 'signingIn', 'form', 'signInFailed'].includes(this.stage);
    if (scope.ended || !awaited) return;
    if (!ok || typeof data === 'string') {
      this.enter('signInFailed');
      if (typeof data === 'string' && data) void showTips(data);
      return;
    }
    const { openid, uid, tid, devicecode, token } = data;
    const user = UserData.Instance;
    const byOpenId = IS_DEVELOP || !(SdkHelper.isNative || SdkHelper.isBrowser);
    if (openid && byOpenId) user.setLoginInf(openid, tid, '', EPlatform.WX, devicecode, token);
    else user.setLoginInf(uid || openid, '', '', G_PACK_CHANNEL, '', token);
    void this.setShareInfo();
    void this.run(scope, () => this.onLoginSuccess(scope));
    EventMgr.Instance.GameEvent.Dispatch(SDK_REPORT_MSG.track_login, 2);
  }

  /** Gives what the player types; nothing when the flow is left first. */
  private async openForm(scope: CancelScope, form: AccountForm): Promise<Credentials | undefined> {
    // An attempt of an earlier scope has failed late. The form belongs to the present one.
    if (scope.ended) return undefined;
    this.form = form;
    this.enter('form');
    try {
      return await scope.until(
        new Promise<Credentials | undefined>(resolve => {
          this.submitForm = resolve;
        }),
      );
    } catch {
      return undefined;
    } finally {
      if (!scope.ended) {
        this.submitForm = undefined;
        this.form = undefined;
        this.awaitAnswer(scope);
      }
    }
  }

  private async setShareInfo(): Promise<void> {
    try {
      const { title, url } = JSON.parse(await httpRequest(shareurl)) as { title: string; url: string };
      SdkHelper.SetShareInfoSdk(title, url);
    } catch (error) {
      logger.warn('Request ShareUrl Error! ', error);
    }
  }

  // Tables and servers

  private async onLoginSuccess(scope: CancelScope): Promise<void> {
    this.enter('loadingTables');
    this.autoEntryUsed = false;
    for (let loaded = false; !loaded; ) {
      try {
        const [tables] = await scope.until(Promise.all([BundleMgr.loadDir(RES.config), DataMgr.loadFeatures()]));
        Config.Instance.init(tables);
        loaded = true;
      } catch (error) {
        if (scope.ended) throw error;
        logger.error('The tables cannot be loaded', error);
        await scope.until(this.screen.confirm(notLoaded));
      }
    }
    DataMgr.initAfterConfig();
    await this.showServer(scope);
  }

  private async showServer(scope: CancelScope): Promise<void> {
    await this.fetchServers(scope);
    const onAlipay = host().platform === 'alipay';
    const entersAlone = !this.autoEntryUsed && LoginFlow.hasAutoEntry();
    this.autoEntryUsed = true;
    this.enter('servers');
    if (entersAlone && G_ServerListData.checkAutoCreateRole(G_ServerListData.__chooseServerId__)) {
      await this.tryToEnter(scope);
      return;
    }
    if (LoginFlow.noticesShown || (onAlipay && !SdkHelper.isShowNotice)) return;
    LoginFlow.noticesShown = true;
    await this.sendNoticeReq();
  }

  /** Whether this build sends a player without a role into the game without a tap. */
  static hasAutoEntry(): boolean {
    return !IS_DEVELOP && G_PACK_SUBCHANNEL !== 'main' && (host().platform !== 'alipay' || SdkHelper.IsAutoEnterGame);
  }

  /** Asks until there is a list. The player's choice outlives it. Fails when nobody is signed in. */
  private async fetchServers(scope: CancelScope): Promise<void> {
    const { openId } = UserData.Instance;
    const chosen = (openId === this.listedFor && G_ServerListData.__chooseServerId__) || LoginFlow.awaitedServer;
    this.listedFor = openId;
    for (;;) {
      try {
        await scope.until(G_ServerListData.requestServerList(openId));
        if (G_ServerListData.getServerInfoByServerId(chosen)) G_ServerListData.setChooseServerId(chosen);
        return;
      } catch (reason) {
        if (scope.ended || reason === 'openid') throw reason;
        await scope.until(this.screen.confirm(i18nLanguage('txt_server_choose_08')));
      }
    }
  }

  /** The server that the account is on the way to. A new start of the game after a failure still means that one. */
  private static get awaitedServer(): number | undefined {
    return Number(LocalStorage.get(`${ELocalStorage.awaitedServer}_${UserData.Instance.openId}`, true)) || undefined;
  }

  private static set awaitedServer(id: number | undefined) {
    LocalStorage.set(`${ELocalStorage.awaitedServer}_${UserData.Instance.openId}`, id, true);
  }

  private async tryToEnter(scope: CancelScope): Promise<void> {
    if (!this.agreed) void showTips('txt_codeinfo_tips01');
    else if (SdkHelper.isWechat && (await this.whileConnecting(scope.until(SdkHelper.CompareVerByCdn())))) {
      void showTips('版本过低，请重启游戏更新或删除后更新');
    } else await this.loginByUserName(scope);
  }

  /** On a weak line an answer takes seconds: the player sees that the tap has counted. */
  private async whileConnecting<T>(work: Promise<T>): Promise<T> {
    this.enter('connecting');
    const answer = await work;
    this.enter('servers');
    return answer;
  }

  // Connection and role

  private async loginByUserName(scope: CancelScope): Promise<void> {
    const { __chooseServerId__: server = 0 } = G_ServerListData;
    // It may have opened since the list was fetched.
    if (!G_ServerListData.checkServerState(server)) await this.whileConnecting(this.fetchServers(scope));
    const url = G_ServerListData.__chooseServerUrl__;
    if (!url) {
      void showTips('Choose Server URL is error.');
      return;
    }
    if (!G_ServerListData.checkServerState(server, true)) return;
    this.times = [];
    LoginFlow.awaitedServer = server;
    this.enter('connecting');
    WS.end();
    neighbour('FunUnlockMgr')?.resetData();
    if (!(await scope.until(connect(url)))) {
      await this.turnBack(scope, '连接失败');
      return;
    }
    let code: number;
    try {
      code = (await scope.until(UserData.Instance.login())).error;
    } catch (reason) {
      if (scope.ended) throw reason;
      code = (reason as Refusal).code;
      if (doubted.includes(code)) {
        WS.end();
        void showTips(`ErrorCode_${code}`);
        // A test account that the server does not take would be refused for ever.
        if (SdkHelper.isTestLogin) LocalStorage.set(ELocalStorage.isTestLogin, '', true);
        this.showLogin();
      } else await this.turnBack(scope, '登录失败', errorText(`ErrorCode_${code}`));
      return;
    }
    await this.enterGame(scope, code === ERROR_ROLE_NOT_FOUND);
  }

  private async enterGame(scope: CancelScope, createRole: boolean): Promise<void> {
    this.enter('loading');
    EventMgr.Instance.GameEvent.Dispatch(SDK_REPORT_MSG.track_login, 1);
    await scope.until(UserTransmitData.init());
    const bar = new LoadingBar((percent, text) => {
      if (!scope.ended) this.screen.progress(percent, text);
    });
    const [first, second] = this.screen.preloads;
    for (const [target, load] of [
      [80, first],
      [99, second],
    ] as const) {
      try {
        await scope.until(bar.step(target, '加载UI资源', load));
      } catch (error) {
        if (scope.ended) throw error;
        logger.error('Something of the main screen could not be loaded ahead', error);
      }
    }
    this.screen.progress(100, '');
    if (createRole) {
      let problem: string | undefined;
      try {
        const { error } = await scope.until(UserData.Instance.choseRole(JOB_ID.HERO));
        if (error !== ERROR_OK) problem = `创角失败,错误码:${error}`;
      } catch (reason) {
        if (scope.ended) throw reason;
        problem = '创角失败';
      }
      if (problem) {
        await this.turnBack(scope, problem);
        return;
      }
    }
    await this.arrive(scope, createRole);
  }

  /** The role is made, or was there already. Also called by the window in which a player chooses the job. */
  async enterGameScene(created = false): Promise<void> {
    const { scope } = this;
    await this.run(scope, () => this.arrive(scope, created));
  }

  private async arrive(scope: CancelScope, created: boolean): Promise<void> {
    const user = UserData.Instance;
    void user.initSkipAnimData();
    this.enter('waiting');
    if (!(await scope.untilTrue(() => user.getStartup, roleLimit))) {
      await this.turnBack(scope, '登录失败');
      return;
    }
    await scope.until(UserTransmitData.catchUp());
    EventMgr.Instance.GameEvent.Dispatch(SDK_REPORT_MSG.track_role_create, created);
    if (created) SdkHelper.setGameRoleInfo(SDK_REPORT_MSG.track_role_create);
    SdkHelper.setGameRoleInfo(SDK_REPORT_MSG.track_enterGame);
    user.loginRest();
    // It has come with the data objects.
    const { requestFeatureData } = await scope.until(import('../arrival'));
    // Signing out takes the id away at once. The scope ends when the login page opens.
    void requestFeatureData(() => scope.ended || !user.id);
    try {
      await scope.until(this.screen.openGame());
    } catch (error) {
      if (scope.ended) throw error;
      logger.error('The main screen cannot be opened', error);
      await this.turnBack(scope, notLoaded);
      return;
    }
    this.enter('entered');
    LoginFlow.awaitedServer = undefined;
    this.tellTimes();
  }

  /** Something on the way into the game went wrong: the player is told, and can choose a server again. */
  private async turnBack(scope: CancelScope, ...reasons: (string | undefined)[]): Promise<void> {
    WS.end();
    // The role may have come already, and the player may go on with that of another server.
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
    DataMgr.initAfterConfig();
    const told = reasons.filter(reason => reason !== undefined);
    for (const reason of told) void showTips(reason);
    this.times.push(['servers', game.time]);
    this.tellTimes(...told);
    await this.showServer(scope);
  }

  // Cancellation

  private begin(): CancelScope {
    this.scope.end();
    this.scope = new CancelScope();
    this.form = undefined;
    this.submitForm = undefined;
    return this.scope;
  }

  /** Nothing that goes wrong may leave the player on a screen without a way on. */
  private async run(scope: CancelScope, work: () => Promise<void>): Promise<void> {
    try {
      await keepLine(work());
    } catch (error) {
      if (scope.ended || error instanceof Cancelled) return;
      logger.error('The login failed', error);
      WS.end();
      this.enter('signInFailed');
    }
  }

  private enter(stage: LoginStage): void {
    this.stage = stage;
    this.times.push([stage, game.time]);
    this.screen.show(stage);
  }

  /** Where the time went, and what kept the player out. */
  private tellTimes(...reasons: string[]): void {
    const lasted = this.times.slice(0, -1).map(([stage, start], i) => {
      return `${stage} ${Math.round(this.times[i + 1]![1] - start)} ms`;
    });
    console.log('[Login]', lasted.join(', '), ...reasons);
  }
}

/** Gives whether the connection opened in time. */
function connect(url: string): Promise<boolean> {
  return new Promise(resolve => {
    const giveUp = game.after(connectLimit, () => resolve(false));
    const done = (open: boolean) => {
      giveUp();
      resolve(open);
    };
    WS.connect(
      url,
      () => done(true),
      () => done(false),
    );
  });
}
