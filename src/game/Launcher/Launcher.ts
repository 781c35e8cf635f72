import { App } from '../../core/App';
import { clamp } from '../../core/common/numbers';
import { EHotfixStatus, EHotfixStatusFailedCode, G_Hotfix } from '../../core/hotfix/Hotfix';
import { logger } from '../../core/Logger';
import { Component, game, Label, ProgressBar, register } from '../../engine';
import { loadingHeight } from '../../login/flow/LoadingStrip';
import { Welcome } from '../../login/flow/Welcome';
import { ConfirmDialog } from './ConfirmDialog';

const mainScene = 'MainScene';

/** Where the bar waits for the main scene. */
const beforeMainScene = 0.7;

/** Full bars a second. */
const barSpeed = 5;

/** Seconds without any progress after which the player is asked whether to try again. */
const patience = 30;

const failureTexts: Partial<Record<EHotfixStatusFailedCode, string>> = {
  [EHotfixStatusFailedCode.JsonParseError_localVersionManifest]: '版本解析失败',
  [EHotfixStatusFailedCode.JsonParseError_remoteVersionManifest]: '版本解析失败',
  [EHotfixStatusFailedCode.JsonParseError_localAssetsManifest]: '资源列表解析失败',
  [EHotfixStatusFailedCode.JsonParseError_remoteAssetsManifest]: '资源列表解析失败',
  [EHotfixStatusFailedCode.TryDownloadAssetsCountMax]: '下载失败',
};

/**
 * The loading screen. It updates native builds, loads the main scene meanwhile and stays on top of it
 * until the login screen is ready.
 */
export class Launcher extends Component {
  static {
    register(Launcher, 'Launcher');
  }

  static instance: Launcher | undefined;

  /** Loads the code of the main scene. */
  prepare: () => Promise<unknown> = () => Promise.resolve();

  /** Where the bar goes, and what it shows; 0 to 1. */
  progress = 0;
  cur_progress = 0;

  private _dialog!: ConfirmDialog;
  private waited = 0;
  private entering = false;
  /** What the download has last shown. */
  private received = '';

  override onLoad(): void {
    Launcher.instance = this;
    App.instance.init();
    game.keep(this.node);
    this.place();
    Welcome.moveTo(this.node);
    game.events.on('resize', this.place, this);
    this._dialog = new ConfirmDialog(this.node.child('UI_ConfirmDialog')!);
    void this.preload();
    void G_Hotfix.start();
  }

  override onDestroy(): void {
    game.events.offTarget(this);
    if (Launcher.instance === this) Launcher.instance = undefined;
  }

  /** The login screen is open: the loading screen has done its work. */
  onLoginLoaded(): void {
    this.node.destroy();
    game.startNow();
  }

  setprogress(value: number): void {
    this.progress = clamp(value, 0, 1);
  }

  /** Shows the bar with a text, by default with its percentage. */
  UpdateProgress(value: number, text?: string): void {
    const bar = this.node.child('Loading_item/LoadBar')!;
    bar.active = true;
    bar.get(ProgressBar)!.progress = value;
    // Rounded first: 0.07 times 100 is a little more than 7.
    bar.child('LoadText')!.get(Label)!.text = text || `${Math.ceil(Number((value * 100).toFixed(6)))}%`;
  }

  override update(seconds: number): void {
    switch (G_Hotfix.__hotfixStatus__) {
      case EHotfixStatus.NoNeedHotfix:
        this.fill(seconds);
        break;
      case EHotfixStatus.Downlading: {
        const { percent, tips } = G_Hotfix.__progress__;
        this.UpdateProgress(percent, tips);
        this.watchDownload(seconds, tips);
        break;
      }
      case EHotfixStatus.Failed:
        this.showFailure();
        break;
    }
  }

  /** The picture fills the screen, whatever its shape; the bar keeps its distance from the lower edge. */
  private place(): void {
    const { width, height } = game.visibleSize;
    this.node.setSize(width, height);
    this.node.setPosition(width / 2, height / 2);
    this.node.child('Loading_item')!.y = loadingHeight - height / 2;
  }

  private fill(seconds: number): void {
    if (this.cur_progress >= 1) return;
    this.cur_progress = Math.min(this.cur_progress + barSpeed * seconds, this.progress);
    this.UpdateProgress(this.cur_progress);
    if (this.cur_progress >= 1) void this.enter();
    else if (this.progress < 1) this.wait(seconds);
  }

  /** A connection that dies without a word leaves a download waiting for ever. */
  private watchDownload(seconds: number, progress: string): void {
    if (progress !== this.received) {
      this.received = progress;
      this.waited = 0;
      this._dialog.hide();
    }
    this.wait(seconds);
  }

  private wait(seconds: number): void {
    this.waited += seconds;
    if (this.waited > patience) this.offerRestart();
  }

  private async preload(): Promise<void> {
    this.setprogress(beforeMainScene);
    const goesOn = () => {
      this.waited = 0;
    };
    try {
      await this.prepare();
      goesOn();
      await game.preloadScene(mainScene, goesOn);
      this._dialog.hide();
      this.setprogress(1);
    } catch (error) {
      logger.error(`[Launcher] preloadScene (${mainScene}) - error`, error);
      this.offerRestart();
    }
  }

  private async enter(): Promise<void> {
    if (this.entering) return;
    this.entering = true;
    try {
      await game.loadScene(mainScene);
      // While the first picture is still being drawn, frames are far apart: the login screen does not wait for them.
      game.startNow();
    } catch (error) {
      logger.error(`[Launcher] loadScene (${mainScene}) - error`, error);
      this.offerRestart();
    }
  }

  /** Something could not be loaded: the player may leave or try again. */
  offerRestart(): void {
    this._dialog.show('下载失败', () => game.restart());
  }

  private showFailure(): void {
    const code = G_Hotfix.__hotfixStatusFailedCode__;
    this._dialog.show(`${failureTexts[code] ?? ''} (-${code})`, async () => {
      // A failed update has left the running version alone. Only one that cannot be read has to go.
      if (code === EHotfixStatusFailedCode.JsonParseError_localVersionManifest) await G_Hotfix.clearDownloadedAssets();
      G_Hotfix.clear();
      G_Hotfix.restartGame();
    });
  }
}
