import { ViewDirection } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { Button, game, type Node, prefabs, type Rect, type Tween, tween } from '../../engine';
import { WS } from '../../net/WS';
import { BundleMgr } from '../assets/BundleMgr';
import { MiddleWindow } from '../window/MiddleWindow';
import { PopWindow } from '../window/PopWindow';
import { createShade } from '../window/shade';
import { UIbase } from '../window/UIbase';
import { Cover } from './Cover';
import { fillScreen, fullScreenNode } from './fullScreen';
import type { PageConfig } from './PageConfigs';
import type { Stack } from './Stack';

/** Milliseconds that a window waits for its cells once its own layout is there: one of them may be stuck. */
const cellPatience = 1000;

/** Seconds in which the picture of a closed page fades. */
export const fadeTime = 0.12;

/**
 * One call that opened a page. Its caller owns the window's content and `CallBack` until the opening is over:
 * when the window closes, or when a later call replaces it.
 */
export interface Opening {
  /** The arguments, until the window is shown with them. */
  args: unknown[] | undefined;
  over: boolean;
}

/** An opened page: its place in a stack, its layout and its window. */
export class UIPage {
  /** Holds the layout's tree and gives the page its place among the others. */
  readonly node: Node;
  /** The layout's tree; absent until it is loaded. */
  uiNode: Node | undefined;
  /** The window on that tree. */
  ui: UIbase | undefined;
  /** The stack that holds the page; absent once it was closed. */
  stack: Stack | undefined;
  /** Set while the page opens; the window calls it when it begins to appear. */
  appears: (() => void) | undefined;
  /** Set while a popup of the queue opens; the window calls it once when its opening has finished. */
  pushTeam: (() => void) | undefined;
  /** Set on a popup of the queue, and called once when it is closed. */
  popTeam: (() => void) | undefined;

  /** The request of the player that has opened it, by `currentRequest`. */
  requestId = 0;
  /** The latest one. */
  opening: Opening = { args: undefined, over: true };
  /** The `CallBack` that the window has by itself; any other one is a caller's. */
  private ownCallBack: UIbase['CallBack'] | undefined;
  private creating: Promise<void> | undefined;
  private cancelDestroy: (() => void) | undefined;
  private readonly cover = new Cover();
  private fading: Tween<Node> | undefined;

  constructor(readonly config: PageConfig) {
    this.node = fullScreenNode(`Page_${config.name}`);
    this.node.apart = true;
  }

  get singleton(): boolean {
    return this.config.singleton;
  }

  get loading(): boolean {
    return this.creating !== undefined;
  }

  /** The layout is there. */
  get loaded(): boolean {
    return this.uiNode?.valid === true;
  }

  /** Begins an opening with these arguments, in place of the former one. A page on its way out stays. */
  init(...args: unknown[]): Opening {
    // An open popup keeps what it shows, and whose it is.
    if (!this.opening.over && this.ui instanceof PopWindow && this.ui.__hasShowed__) return { args, over: true };
    this.dismissCaller(!this.opening.over);
    this.opening.over = true;
    this.opening = { args, over: false };
    this.cancelDestroy?.();
    this.cancelDestroy = undefined;
    return this.opening;
  }

  /** The window for the caller of an opening to put a `CallBack` on; nothing when the opening is over already. */
  windowFor(opening: Opening): UIbase | null {
    // The former caller may have got the window just before this opening began, and set its callback just after.
    if (!opening.over) this.dismissCaller(true);
    return opening.over ? null : (this.ui ?? null);
  }

  /** Takes a caller's `CallBack` off the window. One that still waits for a result is called with false. */
  private dismissCaller(waiting: boolean): void {
    const { ui, ownCallBack } = this;
    if (!ui || !ownCallBack || ui.CallBack === ownCallBack) return;
    const { CallBack } = ui;
    ui.CallBack = ownCallBack;
    if (waiting) void this.guard(() => CallBack.call(ui, false));
  }

  /**
   * Ends the opening, lets the window report that, and closes the page. The caller that gets the report may open this
   * very page again with the next thing to show; then it stays.
   */
  finish(report: () => void): void {
    const { opening } = this;
    opening.over = true;
    report();
    if (this.opening === opening) this.close();
    else this.ui?.markClosed();
  }

  /** Loads the layout, once for however many openings. Fails when there is none. */
  create(): Promise<void> {
    if (this.loaded) return Promise.resolve();
    this.creating ??= this.load().finally(() => {
      this.creating = undefined;
    });
    return this.creating;
  }

  private async load(): Promise<void> {
    const { name, resPath } = this.config;
    // Cells that are only fetched when they are first shown would come a moment after the window. A layout that was
    // fetched ahead, such as that of the login screen, does not wait for any.
    const missing = prefabs.get(resPath) ? [] : BundleMgr.cellsOf(resPath);
    const cells = Promise.all(missing.map(cell => BundleMgr.loadPrefeb(cell)));
    const layout = await BundleMgr.loadPrefeb(resPath);
    if (!layout) throw new Error(`There is no layout ${resPath}`);
    await Promise.race([cells, game.wait(cellPatience)]);
    // A `PopWindow` brings its own mask, and a layout with a ground chooses how dark it is.
    const unmasked = layout.carries(MiddleWindow) && !layout.hasChild('bg');
    if (unmasked || layout.carries(PopWindow)) await this.darken();
    if (!this.node.valid) return;
    const uiNode = layout.create();
    const ui = uiNode.get(UIbase);
    if (!ui) throw new Error(`The layout of ${name} carries no window`);
    if (unmasked) uiNode.addChild(createShade(), 0);
    ui.page = this;
    this.ownCallBack = ui.CallBack;
    // Closed while it loaded: it waits, unseen, in case it is opened again.
    if (!this.stack) uiNode.active = false;
    this.uiNode = uiNode;
    this.ui = ui;
    this.runWindowCode(ui, () => this.node.addChild(fillScreen(uiNode)));
    uiNode.child('root')?.on('size', () => this.stack?.cover());
  }

  /** Building and filling a window takes a while on slow phones. The darkness comes a picture earlier and answers the tap. */
  private async darken(): Promise<void> {
    if (!game.display || !this.stack || this.stack.pages.some(page => page.dims)) return;
    const shade = this.node.addChild(createShade());
    await game.nextFrame();
    shade.destroy();
  }

  /** The page is on top: its window is enabled and, when the page was opened anew, shown with the new arguments. */
  async activate(): Promise<void> {
    const { uiNode, ui, opening } = this;
    if (!uiNode?.valid || !ui || !this.stack) return;
    // A page that was closed while it loaded runs its window's load only now.
    this.runWindowCode(ui, () => (uiNode.active = true));
    void this.guard(() => ui.OnEnable());
    const { args } = opening;
    opening.args = undefined;
    if (args && !opening.over) void this.guard(() => this.runWindowCode(ui, () => ui.init(...args)));
    if (args && !opening.over) await this.guard(() => this.runWindowCode(ui, () => ui.Show(...args)));
    if (!(ui instanceof PopWindow) && this.opening === opening) this.opened();
  }

  /** A `CallBack` that the window assigns to itself meanwhile counts as its own. */
  private runWindowCode(ui: UIbase, run: () => unknown): unknown {
    const before = ui.CallBack;
    const result = run();
    if (ui.CallBack !== before) this.ownCallBack = ui.CallBack;
    return result;
  }

  /** Tells the queue, if the page came through it, that the opening is over. */
  opened(): void {
    const tell = this.pushTeam;
    this.pushTeam = undefined;
    tell?.();
  }

  /** Shows or hides the page by opacity only; below the top it goes on working. */
  show(visible: boolean, background = false): void {
    const { uiNode, ui } = this;
    if (!uiNode?.valid) return;
    // The layout's own opacity belongs to the window.
    this.node.opacity = visible ? 255 : 0;
    if (ui?.direction === ViewDirection.Middle) {
      const bg = uiNode.child('bg');
      if (bg) bg.opacity = background ? 255 : 0;
    }
    if (ui instanceof PopWindow) ui.showMask(background);
  }

  /** Whether the page darkens those below it. */
  get dims(): boolean {
    const { uiNode, ui } = this;
    if (!uiNode?.valid || !uiNode.active) return false;
    return ui instanceof PopWindow || (ui?.direction === ViewDirection.Middle && uiNode.child('bg') !== null);
  }

  /** Whether a tap in the middle of the screen goes to the page. */
  get touched(): boolean {
    const { width, height } = game.visibleSize;
    return game.touch.hit(width / 2, height / 2)?.isInside(this.node) ?? false;
  }

  /** The part of the screen that the page's content takes: the rectangle of its child "root". */
  getContentSize(): Rect | undefined {
    const root = this.uiNode?.valid ? this.uiNode.child('root') : null;
    if (!root || root.width <= 0 || root.height <= 0) return undefined;
    const { x, y } = root.worldPosition;
    return {
      x: x - root.anchorX * root.width,
      y: y - root.anchorY * root.height,
      width: root.width,
      height: root.height,
    };
  }

  /** Leaves out the parts of the page that lie under one of these rectangles. */
  coverBy(rects: readonly Rect[]): void {
    this.cover.by(this.uiNode?.valid ? this.uiNode.child('root') : null, rects);
  }

  /** Closes the page. */
  close(refresh = true): void {
    this.stack?.pop(this, refresh);
  }

  /** The page left its stack and is hidden. */
  deactivate(): void {
    const { uiNode, ui } = this;
    if (this.node.opacity > 0) this.fade();
    else this.node.siblingIndex = 0;
    this.opening.over = true;
    this.coverBy([]);
    if (ui?.valid) {
      this.guard(() => ui.OnDisable());
      ui.markClosed();
    }
    if (uiNode?.valid) uiNode.active = false;
  }

  /** The last picture of a closed page stays for a moment. Nothing in it lives or takes touches any more. */
  private fade(): void {
    this.node.attention = 'frozen';
    this.fading = tween(this.node)
      .to(fadeTime, { opacity: 0 }, 'cubicIn')
      .call(() => {
        this.clear();
        this.node.siblingIndex = 0;
      });
  }

  /** Ends the fading: the page is wanted again, or nothing of it is left. */
  clear(): void {
    if (!this.fading) return;
    this.fading.stop();
    this.fading = undefined;
    this.node.attention = 'live';
    this.node.opacity = 255;
  }

  /** The server has yet to answer the window or one of its parts, or will be asked when a video has ended. */
  private get asking(): boolean {
    if (!this.loaded) return false;
    if (this.uiNode!.all(Button).some(({ attempting }) => attempting)) return true;
    return WS.awaitsReply && this.uiNode!.all(UIbase).some(({ asking }) => asking);
  }

  /**
   * Destroys the page after `milliseconds` unless it is opened again. One that is kept for a moment stays until its
   * answers have come: a new window would not know of them, and would sell the same thing again.
   */
  destroyAfter(milliseconds: number, done: () => void): void {
    this.cancelDestroy?.();
    this.cancelDestroy = game.after(milliseconds, () => {
      if (milliseconds > 1 && this.asking) {
        this.destroyAfter(milliseconds, done);
        return;
      }
      this.cancelDestroy = undefined;
      this.destroy();
      done();
    });
  }

  destroy(): void {
    const { ui } = this;
    this.cancelDestroy?.();
    this.cancelDestroy = undefined;
    if (ui?.valid) this.guard(() => ui.OnDestory());
    this.node.destroy();
    this.uiNode = undefined;
    this.ui = undefined;
  }

  /** What a window throws must not hold up the others. */
  private guard(run: () => unknown): Promise<void> {
    const fail = (error: unknown) => logger.error(`Window of ${this.config.name} failed`, error);
    try {
      return Promise.resolve(run()).then(() => {}, fail);
    } catch (error) {
      fail(error);
      return Promise.resolve();
    }
  }
}
