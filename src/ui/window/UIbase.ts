import { COMMON_MSG, type DATA_CHANGE, ViewDirection } from '../../core/Enums';
import { type EventFunc, type EventId, EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { Button, type Easing, type Node, register, stopTweens, tween } from '../../engine';
import type { UIPage } from '../page/UIPage';
import { Effect_Enum, playSound } from '../sound/SoundMgr';
import { type AskOptions, RequestGuard } from './ask';
import { GuiWindow } from './GuiWindow';

export enum UIType {
  /** Open from the start: full pages, list cells. */
  Normal = 0,
  /** Hidden until it is shown: popups. */
  PopWin = 1,
  /** Hidden until it is shown: scenes that fill the screen. */
  FullScene = 2,
}

/** What `CloseAinmation` does. The page decides what becomes of a closed window. */
export enum UICloseType {
  hide = 0,
  delayDestroy = 1,
  destroy = 2,
}

/** Handlers that windows have put on buttons, so that a new one takes the place of the former. */
const bound = new WeakSet<object>();

/** Seconds in which the content of a window grows to its full size. */
export const openTime = 0.2;

const OVERSHOOT = 0.9;
/** It goes a little beyond that and comes back: `backOut` with a peak of 1.03. */
export const openEase: Easing = share => {
  const left = share - 1;
  return 1 + left * left * ((OVERSHOOT + 1) * left + OVERSHOOT);
};

/**
 * The base of all windows and most list cells. It is on the top node of its layout, the content on a child "root".
 * Subclasses override the hooks; the page manager calls them.
 */
export class UIbase extends GuiWindow {
  static {
    register(UIbase, 'UIbase');
  }

  /** Of each class, the one that exists now. Classes that are asked for it declare it with their own type. */
  static Instance: UIbase | undefined;

  /** With `Middle` the content grows from the middle, and a child "bg" darkens what lies behind. */
  direction = ViewDirection.None;
  UItype = UIType.Normal;
  UICloseType = UICloseType.hide;
  /** Size of the content when it begins to grow. */
  startScale = 0.6;
  isClose = true;
  /** Absent for cells and for windows inside others. */
  page: UIPage | undefined;
  /** The open sequence that is under way, with the arguments of the latest `Show`. */
  private sequence: { args: unknown[] } | undefined;
  /** Counts the openings of the window, from 1. */
  private currentOpening = 1;

  override onLoad(): void {
    super.onLoad();
    (this.constructor as typeof UIbase).Instance = this;
    this.InitUI();
    this.bindCross();
    const open = this.UItype === UIType.Normal;
    this.node.active = open;
    this.isClose = !open;
    this._onLoad();
  }

  override onDestroy(): void {
    super.onDestroy();
    this.UnRegisterAll();
    const type = this.constructor as typeof UIbase;
    if (type.Instance === this) type.Instance = undefined;
    this._onDestroy();
    this.__onDestroy();
    stopTweens(this.node);
  }

  // Hooks

  /** Looks up the parts of the layout. The first thing that happens. */
  InitUI(): void {}

  /** The rest of what happens once. */
  _onLoad(): void {}

  /** Takes the arguments of each opening, before `Show`. */
  init(..._args: unknown[]): unknown {
    return undefined;
  }

  /** Before the window appears; it waits for this. */
  _beforeOpen(..._args: unknown[]): unknown {
    return undefined;
  }

  /** Once the window has opened. */
  _afterOpen(..._args: unknown[]): unknown {
    return undefined;
  }

  _beforeClose(): void {}
  _afterClose(): void {}

  /** The page manager has put the window on top, or taken it away. `OnDisable` runs on every way of closing. */
  OnEnable(): void {}
  OnDisable(): void {}

  /** The page manager is about to destroy the page. */
  OnDestory(): void {}

  _onDestroy(): void {}
  __onDestroy(): void {}

  /** Hands a result to the caller that opened the window, which puts a function of its own here. */
  CallBack(..._args: unknown[]): unknown {
    return undefined;
  }

  // Opening and closing

  /**
   * Opens the window if it is closed. Ends when it has opened, and tells the queue of popups so.
   * When the page is closed meanwhile, nothing further happens.
   */
  async Show(...args: unknown[]): Promise<void> {
    if (this.pageClosed) return;
    if (!this.isClose) {
      if (this.sequence) this.sequence.args = args;
      this.page?.opened();
      return;
    }
    const sequence = { args };
    const goesOn = () => this.valid && this.sequence === sequence;
    this.sequence = sequence;
    await this._beforeOpen(...args);
    if (!goesOn()) return;
    this.isClose = false;
    this.page?.appears?.();
    await this.OpenAinmation();
    if (!goesOn()) return;
    this.sequence = undefined;
    this.page?.opened();
    this._afterOpen(...sequence.args);
  }

  /** The window has a page, and that is on no stack. */
  protected get pageClosed(): boolean {
    return this.page !== undefined && !this.page.stack;
  }

  /** Called by the page on every way of closing: the next `Show` opens the window anew. */
  markClosed(): void {
    this.isClose = true;
    this.sequence = undefined;
    this.currentOpening++;
  }

  async OpenAinmation(): Promise<void> {
    const root = this.node.child('root');
    if (!root) return;
    this.node.active = true;
    if (this.direction !== ViewDirection.Middle) return;
    const bg = this.node.child('bg');
    if (bg) bg.active = true;
    root.setScale(this.startScale);
    await tween(root).to(openTime, { scale: 1 }, openEase).done;
  }

  async CloseAinmation(): Promise<void> {
    if (this.UICloseType === UICloseType.hide) this.node.active = false;
    else if (this.UICloseType === UICloseType.destroy) this.close();
  }

  /** For popups: closes with a result. */
  Close(..._args: unknown[]): void {}

  /** Closes the page of the window. */
  close(): void {
    const report = () => {
      try {
        this._beforeClose();
      } catch (error) {
        logger.error(`Window ${this.node.name} failed at its closing`, error);
      }
    };
    if (this.page) this.page.finish(report);
    else report();
    this._afterClose();
  }

  /** Closes behind a page that opens in its place: what lies below would otherwise be seen while that is fetched. */
  protected async giveWay(opening: Promise<unknown>): Promise<void> {
    // A second tap opens nothing and has nothing to wait for. It would close the window, and a player who has left gets
    // no page.
    Button.tapped?.waitFor(opening);
    await opening;
    if (this.valid) this.close();
  }

  // Buttons

  /** The cross of a panel closes the window, unless the window gives it something else to do. */
  private bindCross(): void {
    const cross = this.node.child('root/btn_close')?.get(Button);
    if (cross && !cross.clickEvents.length) this.bindTouchEndByBtn(cross, () => this.close());
  }

  /**
   * Calls `handler` on the window, with the button and the further arguments, at every tap of a button of the layout.
   */
  bindTouchEnd<A extends unknown[]>(
    name: string,
    handler: (button: Button, ...extra: A) => unknown,
    ...extra: A
  ): void {
    const button = this.get(name, Button);
    if (button instanceof Button) this.bindTouchEndByBtn(button, handler, ...extra);
  }

  /** The same for a button that is not found by name. A second handler takes the place of the first. */
  bindTouchEndByBtn<A extends unknown[]>(
    button: Button,
    handler: (button: Button, ...extra: A) => unknown,
    ...extra: A
  ): void {
    if (!button.valid) return;
    const tap = () => {
      handler.call(this, button, ...extra);
      playSound(Effect_Enum.click);
    };
    const others = button.clickEvents.filter(event => typeof event.handler === 'string' || !bound.has(event.handler));
    button.clickEvents = [...others, { handler: tap }];
    bound.add(tap);
  }

  /** Buttons of the layout that name this handler come here with the text that they carry. */
  onClickBtn(event: unknown, name: string): void {
    this._onClickBtn(event, name);
  }

  /** By default calls the method of that name. Windows with many buttons decide by the name. */
  _onClickBtn(event: unknown, name: string): void {
    playSound(Effect_Enum.click);
    const method = (this as unknown as Record<string, unknown>)[name];
    if (typeof method === 'function') method.call(this, event, name);
  }

  // Requests

  private readonly requests = new RequestGuard(() => this.opening());

  /** The number of the window's opening, while it is open. */
  private opening(): number | false {
    const owner = windowOf(this);
    return this.valid && !owner.pageClosed && owner.currentOpening;
  }

  /** Whether a request of `ask` is under way. */
  get asking(): boolean {
    return this.requests.busy;
  }

  /**
   * Runs a request of this window, one at a time, and shows its refusal. Gives the result of `work`; nothing when
   * it failed, when the last request is still under way, or when the window, or that of which this is a part, was
   * closed meanwhile, even if it is open again. Never rejects.
   */
  ask<T>(work: () => Promise<T>, options: AskOptions = {}): Promise<T | undefined> {
    const { tapped } = Button;
    const answer = this.requests.run(work, options);
    // The handler may check the price before it asks, and the first tap has paid it a moment before its answer comes.
    const isOneWish = options.key === undefined && options.choice === undefined && !options.busy;
    if (isOneWish && tapped?.node.isInside(this.node)) {
      const opening = this.opening();
      tapped.waitFor(answer, () => options.reads === true && this.opening() !== opening);
    }
    return answer;
  }

  // Events

  /**
   * Calls `handler` on the window for each such client event until the window is destroyed. Replaces an earlier
   * handler.
   */
  on(message: EventId, handler: EventFunc): void {
    if (!this.valid) return;
    const { GameEvent } = EventMgr.Instance;
    GameEvent.UnRegister(this, message);
    GameEvent.Register(message, handler, this);
  }

  /** `on` for `COMMON_MSG.DATA_CHANGE` of some kinds. A window has one such handler: a later one replaces it. */
  onChangeOf(kinds: DATA_CHANGE | readonly DATA_CHANGE[], handler: () => unknown): void {
    const followed = [kinds].flat();
    this.on(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => followed.includes(kind) && handler.call(this));
  }

  emit(message: EventId, ...args: unknown[]): void {
    EventMgr.Instance.GameEvent.Dispatch(message, ...args);
  }

  UnRegisterAll(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
    EventMgr.Instance.NetEvent.UnRegisterAll(this);
  }
}

/** The window with a page that this one is, or is a part of. */
function windowOf(part: UIbase): UIbase {
  for (let node: Node | null = part.node; node; node = node.parent) {
    const found = node.get(UIbase);
    if (found?.page) return found;
  }
  return part;
}
