import { DataMgr } from '../core/DataMgr';
import { IS_DEVELOP } from '../core/Define';
import { COMMON_MSG, SDK_REPORT_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { logger } from '../core/Logger';
import { neighbour, supplyNeighbour } from '../core/neighbour';
import { versionKnown } from '../core/newVersion';
import { G_TimerData } from '../core/TimerData';
import { UserTransmitData } from '../core/UserTransmitData';
import { arrangeNow, beginLine, Component, game, host, type LaunchOptions, register } from '../engine';
import { arrivals } from '../engine/assets/Atlas';
import { CMD, type serverproto } from '../net/schema';
import { WS } from '../net/WS';
import { BundleMgr } from '../ui/assets/BundleMgr';
import { UI_Wait } from '../ui/feedback/UI_Wait';
import { GameMgr } from '../ui/GameMgr';
import { openWindow } from '../ui/neighbours';
import { openUI } from '../ui/page/opening';
import { E_PAGE_LAYER, UICLEARTIME } from '../ui/page/PageConfigs';
import { UIFramework } from '../ui/page/UIFramework';
import { RedPointMgr } from '../ui/redpoint/RedPointMgr';
import { attempt } from './attempt';
import { Launcher } from './Launcher/Launcher';

/** Milliseconds between looks at the connection after the game came back to the foreground, and their number. */
const lookInterval = 50;
const looks = 5;

/**
 * Runs the client from the end of the loading screen to the end of the program: it starts the managers, opens the
 * login screen and carries out every return to it.
 */
export class gameScene extends Component {
  static {
    register(gameScene, 'gameScene');
  }

  static Instance: gameScene | undefined;

  /** How often the login screen was opened. */
  private openings = 0;

  override onLoad(): void {
    this.passOnLaunch();
  }

  /** Tells the welfare how the game was started. Again once its data object has been fetched. */
  passOnLaunch(): void {
    const { query, scene } = host().launchOptions();
    const sent = query['transmits'];
    const welfare = neighbour('WelfareData');
    if (welfare && sent) welfare.inviteCode = /^invateCode=([A-Za-z0-9]{1,32})$/.exec(decoded(sent))?.[1] ?? '';
    // The other platforms have scenes of their own.
    if (host().platform === 'wechat') welfare?.noteLaunch(scene);
  }

  override start(): void {
    gameScene.Instance = this;
    // For tests in a real browser, and for a look from the browser's console.
    if (IS_DEVELOP) Object.assign(globalThis, { game, arrivals, arrangeNow });
    const { GameEvent, NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_KICK_OUT_NTF, this.onKickOut, this);
    GameEvent.Register(COMMON_MSG.RE_LOGIN, this.backToServers, this);
    GameEvent.Register(COMMON_MSG.LOGOUT, this.realLogout, this);
    GameEvent.Register(COMMON_MSG.ON_SWITCH_ACCOUNT_SUCCESS, this.sdkSwitchAccount, this);
    GameEvent.Register(COMMON_MSG.ON_GAME_END, this.gameEnd, this);
    game.events.on('show', this.onShow, this);
    this.initSocket();
    this.initAllMgr();
    neighbour('SdkHelper')?.Init();
    void this.toggleLogin(true);
  }

  override onDestroy(): void {
    game.events.offTarget(this);
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
    EventMgr.Instance.NetEvent.UnRegisterAll(this);
  }

  private initSocket(): void {
    WS.init({
      roleId: () => neighbour('UserData')?.userBase.id,
      login: async () => neighbour('UserData')?.login(),
      resume: async () => neighbour('UserData')!.reconnect(),
      relinked: full => {
        beginLine();
        if (full) this.initAllMgr();
        else this.reconnect();
        void UserTransmitData.catchUp();
        return versionKnown();
      },
      showWait: shown => UI_Wait.Instance?.toggle(shown),
      showLate: shown => UI_Wait.Instance?.showLate(shown),
      openErrorDialog: () => {
        logger.error('The connection to the game server is lost');
        void openUI('UI_NetTipDialog');
      },
      loginShown: () => UIFramework.getTop(E_PAGE_LAYER.LOGIN) !== null,
    });
  }

  /** At the start, and again after the connection was restored with a full login. */
  initAllMgr(): void {
    BundleMgr.init();
    GameMgr.Instance.init();
    DataMgr.init();
  }

  /** The connection was restored and the session goes on. */
  reconnect(): void {
    openWindow('Scene_main')?.reLink();
  }

  /**
   * Opens the login screen in place of the game, or closes it. False when it is opened again meanwhile: a shell may tell
   * of a sign-out and the next account in one moment, and only the last one goes on.
   */
  async toggleLogin(show: boolean, showButtons = true): Promise<boolean> {
    if (!show) {
      UIFramework.clearTime = UICLEARTIME;
      openWindow('UI_Login')?.close();
      return true;
    }
    const opening = ++this.openings;
    UIFramework.clearTime = 0;
    attempt(
      () => RedPointMgr.Instance.clearAll(),
      () => openWindow('Scene_main')?.close(),
      () => openWindow('UI_Main')?.close(),
    );
    await UIFramework.push('UI_Wait');
    if (opening !== this.openings) return false;
    UI_Wait.Instance?.toggle(false);
    const login = await openUI('UI_Login');
    if (opening !== this.openings) return false;
    if (!login) {
      if (Launcher.instance) {
        Launcher.instance.offerRestart();
        return false;
      }
      await host().showModal({ title: '提示', content: '加载失败，请检查网络后重试', showCancel: false });
      game.restart();
      return false;
    }
    Launcher.instance?.onLoginLoaded();
    if (showButtons) openWindow('UI_Login')?.showBtns();
    return true;
  }

  /** Leaves the game for the login screen, with its server list and enter button unless `showButtons` is off. */
  async relogin(showButtons = true): Promise<boolean> {
    void this.toggleLogin(false);
    attempt(
      () => openWindow('Scene_main')?.setEquipPauseEnd(),
      () => openWindow('UI_Drama')?.close(),
      () => openWindow('UI_Story')?.close(),
      () => UIFramework.instance.closeAllPop(true),
      // What the player was reading or setting would lie over the login screen.
      () => UIFramework.instance.closeLayer(E_PAGE_LAYER.TIPS),
      // Why the last session ended does not concern the next player, whom its button would send away again.
      () => UIFramework.instance.closeLayer(E_PAGE_LAYER.ERROR_MSG),
      () => UIFramework.instance.clearAllTeam(),
      () => neighbour('BattleMode')?.abandon(),
      () => UI_Wait.Instance?.toggle(false),
    );
    const shown = await this.toggleLogin(true, showButtons);
    if (shown) DataMgr.initAfterConfig();
    return shown;
  }

  /** Forgets the player and ends the connection. */
  clearData(): void {
    attempt(
      () => WS.end(),
      () => openWindow('UI_guide')?.over(),
      () => EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA),
    );
  }

  /** The account stays, but the next role may be that of another server. */
  private backToServers(): void {
    this.clearData();
    void this.relogin();
  }

  /** The player signed out. */
  async realLogout(): Promise<void> {
    this.clearData();
    if (await this.relogin(false)) openWindow('UI_Login')?.relogin();
  }

  /** The player chose another account in the platform's own window. */
  async sdkSwitchAccount(success: boolean, uid: string, token: string): Promise<void> {
    this.clearData();
    if (await this.relogin(false)) openWindow('UI_Login')?.sdkSwitchAccount(success, uid, token);
  }

  /** The server ends the session, for example because the account signed in on another device. */
  onKickOut(notice: serverproto.SCKickOutNtf): void {
    logger.log('onKickOut-------->', notice);
    attempt(
      () => WS.end(),
      () => openWindow('UI_guide')?.over(),
    );
    void openUI('UI_NetTipDialog', notice.error);
  }

  gameEnd(): void {
    neighbour('SdkHelper')?.setGameRoleInfo(SDK_REPORT_MSG.track_quit);
    game.end();
  }

  private onShow({ scene }: LaunchOptions): void {
    console.log('[game] Game.EVENT_SHOW ... ');
    if (host().platform === 'wechat') neighbour('WelfareData')?.noteReturn(scene);
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.GAME_EVENT_SHOW);
    this.look(looks);
  }

  /** A connection may need a moment to notice that it died in the background. */
  private look(left: number): void {
    game.after(lookInterval, () => {
      if (!WS.isConnected()) WS.onGameShow();
      else if (left > 1) this.look(left - 1);
      else void G_TimerData.requestServerTime();
    });
  }
}

supplyNeighbour('gameScene', () => gameScene.Instance);

function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
