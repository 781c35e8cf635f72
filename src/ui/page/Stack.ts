import { COMMON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { game, type Node, type Rect } from '../../engine';
import { fullScreenNode } from './fullScreen';
import { E_FUNCTION, E_PAGE_APPEARANCE, E_PAGE_OP } from './PageConfigs';
import { seeThroughPages } from './pageTable';
import { fadeTime, type UIPage } from './UIPage';

/** Milliseconds after which a page that opens has reached its place and hides what lies under it. */
const settleTime = 250;

/** The open pages of one layer. */
export class Stack {
  /** From the bottom to the top. */
  readonly pages: UIPage[] = [];
  private readonly groupNodes = new Map<E_FUNCTION, Node>();
  /** What keeps a function in front that is on its way back. */
  private readonly leaving = new Map<E_FUNCTION, () => void>();
  /** Pages that stand still, so that what they cover can be left out. */
  private readonly settled = new Set<UIPage>();

  constructor(
    readonly node: Node,
    /** Called with a page that was closed, and whether taps have gone to it until now. */
    private readonly closed: (page: UIPage, touched: boolean) => void,
  ) {}

  getTop(): UIPage | null {
    return this.pages.at(-1) ?? null;
  }

  /** Puts a page on top. Resolves once it is shown, or at once when another page went on top of it meanwhile. */
  async push(page: UIPage): Promise<void> {
    this.remove(page);
    page.clear();
    page.stack = this;
    this.pages.push(page);
    this.toFront(page);
    await page.create();
    if (page.stack === this) await this.refresh(page);
  }

  /** Closes a page. Without `refresh` the caller closes further ones and refreshes afterwards. */
  pop(page: UIPage, refresh = true): void {
    if (page.stack !== this) return;
    logger.log(`pop>>${page.config.name}`);
    const touched = page.touched;
    this.remove(page);
    page.stack = undefined;
    if (refresh) this.bringBack(page.config.function);
    page.deactivate();
    if (page.config.onPop === E_PAGE_OP.HIDE) logger.log(`hide node ${page.node.name}`);
    this.closed(page, touched);
    if (refresh) void this.refresh();
  }

  /** Brings all pages in line with the top one and, if `page` is that one or left out, activates it. */
  async refresh(page = this.getTop()): Promise<void> {
    this.arrange();
    if (!page?.loaded || page !== this.getTop()) return;
    try {
      EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.ON_TOPUI, page);
    } catch (error) {
      logger.error(`A listener of ${COMMON_MSG.ON_TOPUI} failed`, error);
    }
    const activated = page.activate();
    this.arrange();
    if (!this.settled.has(page)) {
      game.after(settleTime, () => {
        if (page.stack !== this) return;
        this.settled.add(page);
        this.cover();
      });
    }
    await activated;
  }

  /**
   * Shows what the pages above leave to be seen: nothing below a solid page, and a dark background
   * only behind the topmost page that has one. `leaving` is on its way out and counts no longer.
   */
  arrange(leaving?: UIPage): void {
    let hidden = false;
    let dimmed = false;
    for (const page of [...this.pages].reverse()) {
      if (!page.loaded || page === leaving) continue;
      page.show(!hidden, !hidden && !dimmed);
      dimmed ||= page.dims;
      hidden ||= page.config.appearance === E_PAGE_APPEARANCE.SOLID;
    }
    this.cover();
  }

  /** Leaves out the parts of each page that lie under a page above it, and what moves in the darkness behind one. */
  cover(): void {
    const above: Rect[] = [];
    let shaded = false;
    for (const page of [...this.pages].reverse()) {
      page.coverBy(above);
      page.node.attention = shaded ? page.config.inShade : 'live';
      if (!this.settled.has(page)) continue;
      shaded ||= page.dims;
      const rect = !seeThroughPages.includes(page.config.name) && page.getContentSize();
      if (rect) above.push(rect);
    }
  }

  private remove(page: UIPage): void {
    const place = this.pages.indexOf(page);
    if (place >= 0) this.pages.splice(place, 1);
    this.settled.delete(page);
  }

  /** Pages of a function lie under one node, which comes to the front with any of them. */
  private toFront(page: UIPage): void {
    const group = page.config.function;
    this.leaving.get(group)?.();
    const parent = group === E_FUNCTION.NONE ? this.node : this.groupNode(group);
    if (parent !== this.node) parent.siblingIndex = this.node.children.length;
    parent.addChild(page.node);
  }

  /** A page that has gone had brought the others of its function along, over pages that were opened after those. */
  private bringBack(group: E_FUNCTION): void {
    const inGroup = ({ config }: UIPage) => config.function === group;
    if (group === E_FUNCTION.NONE || !this.pages.some(inGroup) || inGroup(this.getTop()!)) return;
    for (const page of this.pages) this.toFront(page);
  }

  /** Puts a function under all others as soon as the last picture of its pages has faded, unless it is in use again. */
  sendBack(group: E_FUNCTION): void {
    const goBack = () => {
      this.groupNode(group).siblingIndex = 0;
    };
    this.leaving.get(group)?.();
    this.leaving.set(group, game.after(fadeTime * 1000, goBack));
  }

  groupNode(group: E_FUNCTION): Node {
    let node = this.groupNodes.get(group);
    if (!node) {
      node = this.node.addChild(fullScreenNode(`group_${E_FUNCTION[group]}`));
      this.groupNodes.set(group, node);
    }
    return node;
  }
}
