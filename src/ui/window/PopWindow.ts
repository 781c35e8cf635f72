import { LocalStorage } from '../../core/LocalStorage';
import { logger } from '../../core/Logger';
import { G_TimerData } from '../../core/TimerData';
import { BlockInput, Button, type Node, register, stopTweens, tween } from '../../engine';
import { createMask, type UI_Mask } from './UI_Mask';
import { openEase, openTime, UIbase, UICloseType, UIType } from './UIbase';

/**
 * The base of popups: a panel "root/frame" over a dark mask. A tap beside the panel closes the popup,
 * like the buttons "root/btn_close" and "root/btn_return". One that only tells something has no "frame": any tap closes it.
 */
export class PopWindow extends UIbase {
  static {
    register(PopWindow, 'PopWindow');
  }

  override UItype = UIType.PopWin;
  override UICloseType = UICloseType.destroy;

  protected _node_root: Node | undefined;
  private m_hasShowed = false;
  private m_showCount = 0;
  private m_closeCD: number | undefined;
  private m_logOpenTime = false;
  private mask: UI_Mask | undefined;

  /** Seconds for which the popup does not let itself be closed. */
  set __closeCD__(seconds: number) {
    this.m_closeCD = seconds;
  }

  /** Notes the day on which the popup was opened, for what happens once a day. */
  set __logOpenTime__(on: boolean) {
    this.m_logOpenTime = on;
  }

  get __root__(): Node | undefined {
    return this._node_root;
  }

  /** Open, from its first showing until it closes. */
  get __hasShowed__(): boolean {
    return this.m_hasShowed;
  }

  override onLoad(): void {
    super.onLoad();
    this.mask = createMask(() => this.Close());
    this.node.addChild(this.mask.node, 0);
    this.popIn();
  }

  override InitUI(): void {
    super.InitUI();
    const root = this.node.child('root');
    if (!root) {
      logger.error(`PopWindow ${this.node.name} root is null`);
      return;
    }
    this._node_root = root;
    // Touches of the panel must not reach the mask.
    root.child('frame')?.need(BlockInput);
    for (const name of ['btn_close', 'btn_return']) {
      const button = root.child(name)?.get(Button);
      if (button) this.bindTouchEndByBtn(button, () => this.Close(false));
    }
  }

  /** The panel has grown to its full size. */
  onfadeFinished(): void {}

  override update(seconds: number): void {
    if (this.m_closeCD === undefined) return;
    this.m_closeCD -= seconds;
    if (this.m_closeCD <= 0) this.m_closeCD = undefined;
  }

  /** Ends at once; the queue of popups hears from the base when the window has opened. */
  override async Show(...args: unknown[]): Promise<void> {
    const opening = super.Show(...args);
    opening.catch(error => logger.error(`Window ${this.node.name} failed to open`, error));
    if (this.pageClosed) return;
    this.m_hasShowed = true;
    this.m_showCount++;
    this.isClose = false;
    this.node.active = true;
    if (this.m_showCount > 1) this.popIn();
    if (this.m_logOpenTime) this.noteDay();
  }

  override Close(...args: unknown[]): void {
    if (this.m_closeCD !== undefined || this.pageClosed) return;
    const report = () => {
      try {
        this.CallBack(...args);
      } catch (error) {
        logger.error(`The callback of ${this.node.name} failed`, error);
      }
    };
    if (this.page) this.page.finish(report);
    else report();
  }

  override markClosed(): void {
    super.markClosed();
    this.m_hasShowed = false;
    this.m_closeCD = undefined;
  }

  /** The darkness behind the popup; only the topmost popup has it. */
  showMask(shown: boolean): void {
    this.mask?.SwitchOpacity(shown ? 255 : 0);
  }

  private popIn(): void {
    const root = this._node_root;
    if (!root) return;
    stopTweens(root);
    root.setScale(0);
    tween(root)
      .to(openTime, { scale: 1 }, openEase)
      .call(() => this.onfadeFinished());
  }

  private noteDay(): void {
    const key = `OPEN_UI/${this.page?.config.name}`;
    const now = G_TimerData.__time__;
    if (now === undefined || G_TimerData.checkSameDay(Number(LocalStorage.get(key) ?? 0), now)) return;
    LocalStorage.set(key, now);
  }
}
