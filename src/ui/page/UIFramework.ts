import { COMMON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { neighbour } from '../../core/neighbour';
import { currentRequest, hasNavigatedAway, supplyNavigation } from '../../core/pendingRequests';
import {
  Button,
  Component,
  type ComponentClass,
  componentName,
  game,
  type Node,
  type Point,
  register,
  ScrollView,
} from '../../engine';
import { showTips } from '../feedback/tips';
import { playMusic, SoundMgr } from '../sound/SoundMgr';
import { PopWindow } from '../window/PopWindow';
import type { UIbase } from '../window/UIbase';
import { fullScreenNode } from './fullScreen';
import { E_FUNCTION, E_PAGE_LAYER, E_PAGE_OP, type PageConfig, PageConfigs, UICLEARTIME } from './PageConfigs';
import { PopupQueue } from './PopupQueue';
import { news, type PageName } from './pageTable';
import { SecondTap } from './SecondTap';
import { Stack } from './Stack';
import { TouchBlocker } from './TouchBlocker';
import { type Opening, UIPage } from './UIPage';

/** A page by its name, or by the class of its window. */
export type PageRef<T extends UIbase = UIbase> = PageName | ComponentClass<T>;

const nameOf = (page: PageRef): string => (typeof page === 'string' ? page : componentName(page));

const layers = Object.values(E_PAGE_LAYER).filter(value => typeof value === 'number');

/** Opens, stacks, queues and closes the pages of the game. It is on the node that holds all of them. */
export class UIFramework extends Component {
  static {
    register(UIFramework, 'UIFramework');
  }

  static instance: UIFramework;
  /** Milliseconds from closing to destruction for pages without a delay of their own. */
  static clearTime = UICLEARTIME;
  private static readonly queue = new PopupQueue();

  readonly stacks = new Map<E_PAGE_LAYER, Stack>();
  readonly rootNodes = new Map<E_PAGE_LAYER, Node>();
  readonly pageConfigs = new Map<string, PageConfig>();
  /** Pages that are found again when they are opened again. */
  readonly cachedPages: UIPage[] = [];
  /** While `closeAllPop` runs. A window whose closing leads to another one must not open that then. */
  closingAll = false;
  private blocker!: TouchBlocker;
  private secondTap!: SecondTap;

  override onLoad(): void {
    UIFramework.instance = this;
    PageConfigs.init(UIFramework.clearTime);
    for (const config of PageConfigs.pages) this.pageConfigs.set(config.name, config);
    for (const layer of layers) {
      const node = this.node.addChild(fullScreenNode(`LAYER_${E_PAGE_LAYER[layer]}`));
      this.rootNodes.set(layer, node);
      this.stacks.set(layer, new Stack(node, (page, touched) => this.onClosed(page, touched)));
    }
    this.blocker = new TouchBlocker(this.node.addChild(fullScreenNode('LoadingMask')));
    this.secondTap = this.node.add(SecondTap, { overlay: this.blocker.node });
    supplyNavigation(requestId => this.rememberPage(requestId));
  }

  // Opening

  /**
   * Opens a page and gives its window once that is shown; nothing when there is no such page or it cannot be opened,
   * and when the window does not show this call's arguments: it has closed again, or shows those of another call.
   * What an answer leads to opens only while the player is still where it was asked for.
   * A page that waits for its turn gives nothing either; the promise then ends when the page has opened or never will.
   */
  static async push<T extends UIbase = UIbase>(page: PageRef<T>, ...args: unknown[]): Promise<T | null> {
    const name = nameOf(page);
    const config = UIFramework.instance.pageConfigs.get(name);
    if (!config) {
      logger.error(`page=${name} config not found`);
      return null;
    }
    if (UIFramework.instance.isUnwanted(config)) {
      logger.log(`left out>>${name}`);
      // Popups of the queue wait until nothing covers the main screen.
      if (config.team) EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.AUTO_POP_WIN, name, ...args);
      return null;
    }
    if (config.team) {
      await UIFramework.pushInTurn(config, args);
      return null;
    }
    const taken = UIFramework.instance.take(config);
    return (await UIFramework.instance.open(taken, taken.init(...args))) as T | null;
  }

  private static pushInTurn(config: PageConfig, args: unknown[]): Promise<void> {
    return new Promise(settle => {
      const run = () =>
        new Promise<void>(closed => {
          const page = UIFramework.instance.take(config);
          const opening = page.init(...args);
          page.pushTeam = settle;
          page.popTeam = closed;
          void UIFramework.instance.open(page, opening);
        });
      UIFramework.queue.add({ run, settle }, config.isFirst);
    });
  }

  /** The page that is to be opened: one that is open or was closed a moment ago, or a new one. */
  private take(config: PageConfig): UIPage {
    logger.log(`push>>${config.name}`);
    let page = config.singleton ? this.findCachedPage(config.name) : null;
    if (!page) {
      page = new UIPage(config);
      if (config.singleton) this.cachedPages.push(page);
    }
    // What was closed begins anew, wherever the player had scrolled to.
    if (!page.stack) for (const view of page.node.all(ScrollView)) view.scrollTo({ x: 0, y: 0 });
    page.requestId = currentRequest();
    return page;
  }

  private async open(page: UIPage, opening: Opening): Promise<UIbase | null> {
    const { config } = page;
    const release = this.blocker.block(config.name);
    // The sign that a page is on its way would lie over its window, which is there well within a second.
    page.appears = () => release(1);
    try {
      await this.stackFor(config).push(page);
      return page.windowFor(opening);
    } catch (error) {
      logger.error(`Page ${config.name} cannot be opened`, error);
      void showTips('页面加载失败，请稍后重试');
      page.close();
      this.forget(page);
      return null;
    } finally {
      page.appears = undefined;
      if (!news.includes(config.name)) this.secondTap.open();
      release(config.minCloseTime);
    }
  }

  /** The screen stays as it is until what a page shows has come. A sign tells when that takes a while. */
  static async stayUntil(page: PageName, coming: Promise<unknown>): Promise<void> {
    const release = UIFramework.instance.blocker.block(page);
    try {
      await coming;
    } finally {
      release(0);
    }
  }

  /**
   * What a window shows has given way to something else to decide about, though its buttons stay: the next offer, other
   * opponents, new prices. For a moment the place that was tapped last takes no taps.
   */
  static renew(): void {
    UIFramework.instance.secondTap.renew();
  }

  /**
   * Whether a touch leads to nothing because the player cannot have seen yet what lies there, or what the last tap on
   * it has brought.
   */
  holdsBack({ x, y }: Point, touched: Node | null): boolean {
    if (touched === this.blocker.node || touched?.get(Button)?.isWaiting) return true;
    return touched !== null && !game.touch.canTap(x, y, touched);
  }

  private stackFor({ name, layer }: PageConfig): Stack {
    // What went wrong at the login must be seen above the login screen.
    return this.stacks.get(name === 'UI_BuyDialog' && isLoggingIn() ? E_PAGE_LAYER.TIPS : layer)!;
  }

  // Where the player is

  /** Whether a page would cover what the player has gone to since the tap or, if it came through the queue, a fight. */
  private isUnwanted({ name, layer, team, function: group }: PageConfig): boolean {
    const tells = news.includes(name) || group === E_FUNCTION.BATTLE;
    // Behind the login page the game gets ready, however the player passes the time.
    const covers = layer === E_PAGE_LAYER.TIPS || (layer === E_PAGE_LAYER.NORMAL && !isLoggingIn());
    return covers && !tells && (hasNavigatedAway() || (team && isFighting()));
  }

  /** Notes where the player is. The result tells later whether they are still there, whatever came by itself. */
  private rememberPage(requestId: number): () => boolean {
    const stack = this.stacks.get(isLoggingIn() ? E_PAGE_LAYER.LOGIN : E_PAGE_LAYER.NORMAL)!;
    const page = stack.pages.findLast(({ config }) => !news.includes(config.name));
    if (!page) return () => true;
    const { opening } = page;
    const fought = isFighting();
    const comesByItself = (above: UIPage) =>
      above.requestId < requestId || above.config.team || news.includes(above.config.name);
    return () =>
      page.stack === stack &&
      page.opening === opening &&
      (fought || !isFighting()) &&
      stack.pages.slice(stack.pages.indexOf(page) + 1).every(comesByItself);
  }

  // Closing

  /** Closes a page, by default the top one. */
  static pop(page = UIFramework.getTop(), refresh = true): void {
    page?.close(refresh);
  }

  /** Closes all pages of a function on a layer. A popup that must stay a moment longer stays. */
  static async popGroup(group: E_FUNCTION, layer = E_PAGE_LAYER.NORMAL): Promise<void> {
    const stack = UIFramework.instance.stacks.get(layer)!;
    for (const page of [...stack.pages].reverse()) {
      if (page.config.function !== group) continue;
      if (page.ui instanceof PopWindow) page.ui.Close();
      else page.close(false);
    }
    if (group !== E_FUNCTION.NONE) stack.sendBack(group);
    await stack.refresh();
  }

  private onClosed(page: UIPage, touched: boolean): void {
    if (touched) this.blocker.pageLeft();
    const { config } = page;
    // A tap on a fight's result is not meant for the next fight, which would take a ticket or one of the day's tries.
    if (config.function === E_FUNCTION.BATTLE) UIFramework.renew();
    if (config.onPop === E_PAGE_OP.DESTROY) {
      page.destroyAfter(config.clearTime || UIFramework.clearTime, () => this.forget(page));
    }
    page.opened();
    const next = page.popTeam;
    page.popTeam = undefined;
    next?.();
  }

  private forget(page: UIPage): void {
    const place = this.cachedPages.indexOf(page);
    if (place >= 0) this.cachedPages.splice(place, 1);
    page.destroy();
  }

  static removeCache(page: UIPage): void {
    const { cachedPages } = UIFramework.instance;
    const place = cachedPages.findIndex(cached => cached.config === page.config);
    if (place >= 0) cachedPages.splice(place, 1);
  }

  /** Closes all screens above the main one, even those that refuse; `fast` leaves none of them for later. */
  closeAllPop(fast = false): void {
    SoundMgr.Instance.shieldSound = false;
    playMusic();
    this.closingAll = true;
    try {
      this.closeDownToMain(fast);
    } finally {
      this.closingAll = false;
    }
  }

  private closeDownToMain(fast: boolean): void {
    for (let page = UIFramework.getTop(); page && !this.isUImain(); page = UIFramework.getTop()) {
      this.closePage(page, fast);
    }
  }

  /** Closes all pages of a layer. */
  closeLayer(layer: E_PAGE_LAYER): void {
    for (const page of [...this.stacks.get(layer)!.pages].reverse()) this.closePage(page, true);
  }

  private closePage(page: UIPage, fast: boolean): void {
    const { config } = page;
    const { clearTime } = config;
    if (fast) config.clearTime = 1;
    try {
      page.ui?.close();
    } catch (error) {
      logger.error(`Window of ${config.name} failed to close`, error);
    }
    page.close();
    config.clearTime = clearTime;
  }

  // Looking

  /** The top page of a layer. */
  static getTop(layer = E_PAGE_LAYER.NORMAL): UIPage | null {
    return UIFramework.instance.stacks.get(layer)?.getTop() ?? null;
  }

  findCachedPage(name: string): UIPage | null {
    return this.cachedPages.find(page => page.config.name === name) ?? null;
  }

  /** The window of a page that was opened and still exists. */
  getUI<T extends UIbase>(page: PageRef<T>): T | undefined {
    return this.findCachedPage(nameOf(page))?.ui as T | undefined;
  }

  /** The window of a page that is open now. */
  getOpen<T extends UIbase>(page: PageRef<T>): T | undefined {
    const found = this.findCachedPage(nameOf(page));
    return found?.stack && found.ui?.valid ? (found.ui as T) : undefined;
  }

  /** Whether nothing lies above the main screen. */
  isUImain(): boolean {
    const top = UIFramework.getTop();
    return !top || (top.config.name === 'UI_Main' && top.ui?.valid === true && top.ui.node.active);
  }

  /** A popup that opens or closes gives the darkness behind it to the topmost one. */
  static switchPopMask(page: UIPage | undefined, show: boolean): void {
    page?.stack?.arrange(show ? undefined : page);
  }

  // The queue of popups

  /** Queues a step among the popups that open one after another; `first` lets it start at once. Ends in any case. */
  static addTeamFun(name: string, step: () => Promise<unknown>, first = false): Promise<void> {
    return UIFramework.queue.addStep(name, step, first);
  }

  /** Starts the next popup or step if none is running. */
  static teamNext(): void {
    UIFramework.queue.next();
  }

  /** While set, no queued popup opens. Call `teamNext` after unsetting it. */
  static get teamPause(): boolean {
    return UIFramework.queue.paused;
  }

  static set teamPause(value: boolean) {
    UIFramework.queue.paused = value;
  }

  static get teamRun(): boolean {
    return UIFramework.queue.running;
  }

  clearAllTeam(): void {
    UIFramework.queue.clear();
  }
}

const isLoggingIn = (): boolean => UIFramework.getTop(E_PAGE_LAYER.LOGIN) !== null;
const isFighting = (): boolean => neighbour('BattleMode')?.fighting === true;
