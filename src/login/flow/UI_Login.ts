import { SdkHelper } from '../../ChannelSdk/SdkHelper';
import { FrameRate, GAME_VERSION } from '../../core/Define';
import { ELocalStorage } from '../../core/ELocalStorage';
import { EConfirmType, RES, SERVERCHOOSE_MSG } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { i18nLanguage } from '../../core/language';
import { neighbour, supplyNeighbour } from '../../core/neighbour';
import { G_PACK_FILING, G_PACK_PUBLICATION } from '../../core/PackDefine';
import { hasNavigatedAway } from '../../core/pendingRequests';
import { safeArea } from '../../core/safeArea';
import { Utility } from '../../core/Utility';
import {
  EditBox,
  escapeText,
  game,
  host,
  keepLine,
  Label,
  type Node,
  ProgressBar,
  type Rect,
  register,
  Shape,
  stopTweens,
  tween,
} from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { showTips } from '../../ui/feedback/tips';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { i18nRichText } from '../../ui/text/i18nRichText';
import { UIbase } from '../../ui/window/UIbase';
import type { Notice } from '../notices/notices';
import { G_ServerListData } from '../servers/ServerListData';
import { stateColor } from '../servers/serverColors';
import { LoginFlow } from './LoginFlow';
import type { LoginScreen, LoginStage } from './LoginScreen';
import { enterMainScreen, loadAhead, loadCodeAhead, openLists, preloads, rehearseMainScreen } from './mainScreen';
import { roomAbove, roomBelow, Welcome } from './Welcome';

/** What each stage of the flow shows, and the words of the hint in the place of the button. */
const stages: Record<LoginStage, { shown: readonly string[]; hint?: string }> = {
  hidden: { shown: [] },
  signingIn: { shown: [], hint: '正在登录中...' },
  form: { shown: ['loginFrom'] },
  signInFailed: { shown: ['btn_login'] },
  loadingTables: { shown: [], hint: '正在登录中...' },
  servers: {
    shown: ['server', 'loginBtn', 'btn_notice', 'btn_account', 'Ver', 'btn_cadpa_age', 'root_agreement'],
  },
  connecting: { shown: ['btn_cadpa_age'], hint: '连接中...' },
  loading: { shown: ['loading', 'btn_cadpa_age'] },
  waiting: { shown: ['btn_cadpa_age'], hint: '正在推开星野的大门...' },
  entered: { shown: [] },
};

/** Stages in which the player has something to do. */
const offers: readonly LoginStage[] = ['form', 'signInFailed', 'servers'];

const parts = [...new Set(Object.values(stages).flatMap(({ shown }) => shown))];

/** Seconds before a hint appears: what is over at once needs none. */
const hintDelay = 0.3;

/** Milliseconds in which the notices open: nothing may hold up their movement. */
const newsTime = 400;

/** Where the filing number of an app can be looked up. */
const filingSite = 'https://beian.miit.gov.cn/';

/** The login page: shows where the player stands on the flow into the game, and passes the taps on. */
export class UI_Login extends UIbase implements LoginScreen {
  static {
    register(UI_Login, 'UI_Login');
  }

  static override Instance: UI_Login | undefined;

  readonly preloads = preloads;
  private readonly flow = new LoginFlow(this);
  /** Whether there has been something to do for the player. */
  private offered = false;
  /** Closes the question that is open. */
  private answer = () => {};
  /** Notices that came while the player looked at something else. */
  private unread: Notice[] | undefined;

  // Once

  override _onLoad(): void {
    Welcome.moveTo(this.part('BG'));
    this.part('Ver', Label).text = `V${GAME_VERSION}`;
    this.bindParts();
    this.keepClear();
    game.events.on('resize', this.keepClear, this);
    // The main scene learns its lower margin a moment after it has loaded.
    this.scheduleOnce(() => this.keepClear(), 0.2);
    void openUI('UI_TopEffect');
    // The tables are needed as soon as somebody has signed in. Reading them would hold up the first picture of the form.
    const ahead = game.usable
      .then(() => game.wait(100))
      .then(() => Promise.all([BundleMgr.loadBundle(RES.config), openLists()]))
      .then(loadCodeAhead);
    keepLine(ahead).catch(() => {});
    void setFrameRate();
    this.on(SERVERCHOOSE_MSG.ON_SERVER_CHOOSE, () => this.node.activeInHierarchy && this.setChoosedServer());
    if (LocalStorage.get('agreement', true) === undefined) this.flow.agreed = false;
    this.showAgreed();
  }

  override start(): void {
    this.flow.showLogin();
  }

  /** Nothing covers the login page any more. */
  override OnEnable(): void {
    const { unread } = this;
    this.unread = undefined;
    if (unread && this.flow.stage === 'servers') this.showNotices(unread);
  }

  private bindParts(): void {
    const open = (param: string) => void openUI(param === 'privacy' ? 'UI_Privacy' : 'UI_Agreement');
    for (const name of ['rtxt_agreement_tips', 'rtxt_form_tips']) this.part(name, i18nRichText).setClickHandler(open);
    this.part('rtxt_app_tips', i18nRichText).setClickHandler(() => host().openUrl(filingSite));
    this.bindTouchEnd('btn_login', () => this.flow.showLogin());
    this.bindTouchEnd('btn_sdkUser', this.sdkUser);
    const account = this.part('account', EditBox);
    const password = this.part('password', EditBox);
    // At once: phones open their keyboard only while the player is doing something.
    account.events.on('returned', () => password.focus());
    password.events.on('returned', () => this.sdkUser());
  }

  override _onDestroy(): void {
    game.events.offTarget(this);
  }

  /** Nothing may lie under a notch, the platform's own buttons or the bar at the lower edge. */
  private keepClear(): void {
    const background = this.part('BG');
    const bottom = safeArea.Instance?.bottom_w;
    if (bottom) background.margins = { ...background.margins, bottom };
    const top = this.part('root_top');
    top.margins = { ...top.margins, top: roomAbove() };
    const lower = this.part('root_bottom');
    lower.margins = { ...lower.margins, bottom: roomBelow() };
  }

  // Calls from the main scene

  /** At every opening. */
  override init(): void {
    // The player who was here before may still have been choosing.
    for (const name of ['UI_ChooseServer', 'UI_CreateRole', 'UI_CadpaAge'] as const) {
      UIFramework.instance.getOpen(name)?.close();
    }
    stopTweens(this.node);
    this.node.opacity = 255;
    this.flow.init();
  }

  showBtns(): void {
    this.flow.showBtns();
  }

  relogin(): void {
    this.flow.relogin();
  }

  sdkSwitchAccount(ok: boolean, uid: string, token: string): void {
    this.flow.sdkSwitchAccount(ok, uid, token);
  }

  enterGameScene(created = false): Promise<void> {
    return this.flow.enterGameScene(created);
  }

  createRole(): void {
    void openUI('UI_CreateRole');
  }

  /** Asks who plays, whoever was signed in before. */
  showLoginFrom(): void {
    SdkHelper.logout(() => this.flow.relogin());
  }

  // What the flow shows

  show(stage: LoginStage): void {
    if (!this.valid) return;
    this.answer();
    const { shown, hint } = stages[stage];
    for (const name of parts) this.reveal(this.part(name), shown.includes(name));
    this.part('btn_account').active = shown.includes('btn_account') && SdkHelper.isBrowser;
    Welcome.stepAside(stage === 'form');
    this.showHint(hint);
    if (offers.includes(stage)) {
      this.offered = true;
      game.becomeUsable();
    }
    if (stage === 'form') this.fillForm();
    if (stage === 'servers') this.showServers();
    if (stage === 'loading') this.progress(0, '');
  }

  progress(percent: number, text: string): void {
    if (!this.valid) return;
    this.part('progress', ProgressBar).progress = percent / 100;
    this.part('LoadText', Label).text = `${percent}%`;
    this.part('tips', Label).text = text;
  }

  async confirm(text: string): Promise<void> {
    const dialog = await openUI('UI_ConfirmDialog_Login', EConfirmType.confirm, text);
    if (!dialog) {
      await host().showModal({ title: '提示', content: text, showCancel: false });
      return;
    }
    await new Promise<void>(resolve => {
      dialog.CallBack = () => resolve();
      this.answer = () => {
        this.answer = () => {};
        dialog.Close();
        resolve();
      };
    });
  }

  /** A tap on the enter button goes through the darkness around the notices. */
  showNotices(notices: Notice[]): void {
    if (hasNavigatedAway()) {
      this.unread = notices;
      return;
    }
    void openUI('UI_Notice', notices).then(opened => {
      if (!opened) return;
      // A player who enters quickly is already on the way.
      if (this.flow.stage !== 'servers') {
        opened.close();
        return;
      }
      let tapped = false;
      const forget = game.touch.observe((type, { x, y }) => {
        if (type === 'touch-end' && this.valid) tapped = holds(this.part('loginBtn').worldRect(), x, y);
      });
      opened.CallBack = (byButton?: boolean) => {
        forget();
        if (byButton === undefined && tapped) this._onClickBtn(null, 'login');
      };
    });
  }

  async openGame(): Promise<void> {
    await enterMainScreen();
    if (this.flow.stage !== 'waiting') return;
    // The main screen lies below; the login page gives way to it.
    if (await tween(this.node).to(0.25, { opacity: 0 }).done) neighbour('gameScene')?.toggleLogin(false);
  }

  /** Parts come softly and leave at once. What the player has waited for since the start comes at once, too. */
  private reveal(part: Node, shown: boolean): void {
    if (part.active === shown) return;
    stopTweens(part);
    part.active = shown;
    part.opacity = shown && this.offered ? 0 : 255;
    if (shown) tween(part).to(0.2, { opacity: 255 });
  }

  private showHint(text = ''): void {
    const hint = this.part('lb_tip', Label);
    if (hint.text === text) return;
    hint.text = text;
    stopTweens(hint.node);
    hint.node.opacity = 0;
    if (text) tween(hint.node).delay(hintDelay).to(0.2, { opacity: 255 });
  }

  private showServers(): void {
    // Not before the button is there.
    game.after(100, () => void this.getReady().catch(() => {}));
    this.setChoosedServer();
    this.part('txt_tips_01', Label).text = i18nLanguage('txt_codeinfo_01');
    this.part('txt_tips_02', Label).text = G_PACK_PUBLICATION || i18nLanguage('txt_codeinfo_02');
    this.part('rtxt_app_tips', i18nRichText).text = `<on click='site'><u>${escapeText(G_PACK_FILING)}</u></on>`;
    this.part('rtxt_app_tips').active = G_PACK_FILING !== '' && host().platform === 'android';
    this.showAgreed();
  }

  /** The player still reads the notices or chooses a server. */
  private async getReady(): Promise<void> {
    await keepLine(loadAhead());
    await game.wait(newsTime);
    await rehearseMainScreen(() => this.flow.stage === 'servers');
  }

  /** Shows the server that the player has chosen. */
  private setChoosedServer(): void {
    this.part('serverName', Label).text = G_ServerListData.__chooseServerName__ ?? '';
    this.part('server_state', Shape).color = stateColor(
      G_ServerListData.getServerState(G_ServerListData.__chooseServerId__ ?? 0),
    );
  }

  private showAgreed(): void {
    for (const name of ['sp_agree', 'sp_agree_form']) this.part(name).active = this.flow.agreed;
    const text = this.flow.agreed ? '登录' : '同意并登录';
    this.part('txt_sdkUser', Label).text = text;
  }

  // The form for account and password

  private fillForm(): void {
    const { account = '', problem = '', unheard } = this.flow.form ?? {};
    const name = this.part('account', EditBox);
    if (!name.text) name.text = account;
    if (!unheard) this.part('password', EditBox).text = '';
    this.showProblem(problem);
    this.showAgreed();
  }

  private showProblem(text = ''): void {
    const label = this.part('txt_problem', Label);
    label.text = text;
    label.node.active = text !== '';
  }

  /** Signing in by the button that says so means agreeing to the terms. */
  private sdkUser(): void {
    if (this.flow.stage !== 'form') return;
    const account = this.part('account', EditBox);
    const password = this.part('password', EditBox);
    account.blur();
    password.blur();
    this.showProblem();
    this.flow.agreed = true;
    this.showAgreed();
    this.flow.submit(account.text, password.text);
  }

  // Buttons

  override _onClickBtn(_event: unknown, action: string): void {
    playSound(Effect_Enum.click);
    switch (action) {
      case 'login':
        this.flow.login();
        break;
      case 'changeServer':
        void openUI('UI_ChooseServer');
        break;
      case 'notice':
        void this.flow.sendNoticeReq();
        break;
      case 'helper':
        if (!SdkHelper.OpenCustomerService()) void showTips('该平台无此功能！');
        break;
      case 'btn_cadpa_age':
        void openUI('UI_CadpaAge');
        break;
      case 'btn_agreement':
        this.flow.agreed = !this.flow.agreed;
        this.showAgreed();
        break;
      case 'account':
        this.showLoginFrom();
        break;
    }
  }
}

function holds({ x: left, y: bottom, width, height }: Rect, x: number, y: number): boolean {
  return x >= left && x <= left + width && y >= bottom && y <= bottom + height;
}

/** The rate that the player chose, or on the first start the one that suits the device. */
async function setFrameRate(): Promise<void> {
  let rate = Number(LocalStorage.get(ELocalStorage.frameRate, true) ?? 0);
  if (!rate) {
    rate = (await Utility.isHighFrameRate()) ? 2 : 1;
    LocalStorage.set(ELocalStorage.frameRate, String(rate), true);
  }
  game.frameRate = rate === 2 ? FrameRate.high : FrameRate.low;
}

supplyNeighbour('UI_Login', () => UI_Login.Instance);
