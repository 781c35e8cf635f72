import { logger } from '../../core/Logger';
import {
  arrangeNow,
  Component,
  fonts,
  game,
  Node,
  type Point,
  register,
  ScrollView,
  type Tween,
  tween,
} from '../../engine';
import { CustomRender } from '../text/batching';
import { CellPools } from './CellPools';
import { type CellLayout, createCell, giveSizeToList, loadLayout, readyLayout } from './cellLayout';
import { InfiniteCell } from './InfiniteCell';
import { RowSpans } from './rowSpans';

export enum Direction {
  vertical = 1,
  horizontal = 2,
}

/** What a list asks of its owner. Where the layout names the cell (`cell`), the owner may leave out all but the number. */
export interface InfiniteListDelegate {
  GetCellNumber(): number;
  /** Length of a row along the list. By default that of the cell in its layout. */
  GetCellSize?(index: number): number;
  /** The kind of cell for a row: cells of one kind take each other's place. */
  GetCellIdentifer?(index: number): string;
  /** A new cell, perhaps later. Nothing when the owner is gone. */
  GetCellView?(index: number): Promise<InfiniteCell | null | undefined> | InfiniteCell | null | undefined;
  /** What `UpdateContent` of the cell gets. */
  GetCellData?(index: number): unknown;
}

/** Cells whose owner names no kind. */
const onlyKind = 'cell';

/** Seconds after the first rows within which others belong to them. */
const opening = 0.3;

/**
 * The first rows of a list that appears fade in one after the other, rising into their places: the first one when the
 * window around it has nearly grown to its size.
 */
const rising = { rows: 8, wait: 0.04, gap: 0.03, seconds: 0.2, from: 24 };

/**
 * A scrolling list that has cells only for the rows in view and uses them again and again.
 * Its node is the view; the rows lie on a node of its own.
 */
export class InfiniteList extends Component {
  static {
    register(InfiniteList, 'InfiniteList');
  }

  direction = Direction.vertical;
  /** Between two cells. */
  spacing = 0;
  /** Before the first cell and behind the last one. */
  headPadding = 0;
  bottomPadding = 0;
  /** Beside the cells: x at the left or upper side, y at the other one. */
  sidePadding: Point = { x: 0, y: 0 };
  elastic = true;
  /** Layout of the cells, for owners that bring none of their own. */
  cell: CellLayout | null = null;
  /** Hears the `CallBack` of the cells made from that layout. */
  CallBack: (...args: never[]) => unknown = () => {};
  /** A row keeps its cell until its end lies this far before the view. */
  protected readonly reach: number = 0;

  /** Hears how many rows there are, and how long all together, before they are shown. */
  measured: (length: number, count: number) => void = () => {};

  private _delegate: InfiniteListDelegate | null = null;
  private _scrollView: ScrollView | undefined;
  private _content: Node | undefined;
  private _scrollPosition = 0;
  protected rows = RowSpans.none;
  private first = 0;
  private last = -1;
  /** In the order in which they were placed. */
  protected readonly cells: InfiniteCell[] = [];
  private readonly pools = new CellPools();
  /** Cells that just lost their row. Most get another one at once, and need not leave the picture for that. */
  private readonly leaving: InfiniteCell[] = [];
  /** The one of them that has stayed in the picture. */
  private spare: InfiniteCell | undefined;
  /** Cells asked of the owner and not here yet, by kind. */
  private readonly coming = new Map<string, number>();
  /** The version of the fonts that the rows were measured with. */
  private measuredWith = 0;
  /** Length of the layout's cell. */
  private cellLength: number | undefined;
  /** The last scroll that was asked for before the rows were there. */
  private pendingScroll: (() => void) | undefined;
  /** While the list itself resizes or moves its content. */
  private settling = false;
  /** When there first was a row to see since the list appeared. */
  private appeared: number | undefined;
  private readonly risen = new Map<InfiniteCell, Tween<Node>>();
  private _isScrolling = false;
  private _eventOnScrolling: (() => void) | undefined;
  private _eventOnScrollBegan: (() => void) | undefined;
  private _eventOnScrollEnded: (() => void) | undefined;
  private _eventOnTouchEnded: (() => void) | undefined;

  protected get vertical(): boolean {
    return this.direction === Direction.vertical;
  }

  // Owner and rows

  /** Makes `owner` answer for the rows and shows them. */
  Init(owner: InfiniteListDelegate): void {
    if (this._content && this._delegate) this.clear(false);
    this._delegate = owner;
    this.load();
    this.detach();
  }

  /**
   * Shows these rows in the cells of the layout, each with its row as data. They are as long as it, or as told.
   * `keepPosition` may also be what tells one row from another: then a player who has scrolled down goes on reading the
   * same row when new ones have come above it.
   */
  setRows<Row>(
    rows: readonly Row[],
    keepPosition: boolean | ((row: Row) => unknown) = false,
    lengthOf?: (row: Row) => number,
  ): void {
    const keyOf = typeof keepPosition === 'function' && keepPosition;
    const { _scrollPosition: position, rows: before } = this;
    const read = keyOf && position > 0 ? before.at(position) : -1;
    const key = keyOf && read >= 0 && keyOf(this._delegate!.GetCellData!(read) as Row);
    this._delegate = {
      GetCellNumber: () => rows.length,
      GetCellData: index => rows[index],
      ...(lengthOf && { GetCellSize: index => lengthOf(rows[index]!) }),
    };
    this.Reload(Boolean(keepPosition));
    const now = keyOf && read >= 0 ? rows.findIndex(row => keyOf(row) === key) : -1;
    const moved = now >= 0 ? this.rows.end(now) - before.end(read) : 0;
    if (moved) this._scrollView!.scrollTo({ y: position + moved });
  }

  /** Asks the owner anew for everything, from the beginning of the list or from where it is. */
  Reload(keepPosition = false): void {
    if (!this._content) return;
    this.clear(keepPosition);
    this.load();
    this.detach();
  }

  /** Fills the cells in view again with the data of their rows. */
  Refresh(): void {
    // Filling one may change the size of the list, and so take others their row.
    for (const cell of [...this.cells]) if (cell.dataIndex >= 0) this.fill(cell);
  }

  private clear(keepPosition: boolean): void {
    // The owner may have other rows already: a change of size that is still due must not show the old ones.
    this.rows = RowSpans.none;
    arrangeNow();
    while (this.cells.length) this.recycle(this.cells.length - 1);
    this.first = 0;
    this.last = -1;
    if (keepPosition) return;
    this.pendingScroll = undefined;
    this.settle(() => this._scrollView!.scrollTo({ x: 0, y: 0 }));
  }

  private load(): void {
    // The window around the list may still be finding its size.
    arrangeNow();
    const { _delegate: owner, _content: content } = this;
    if (!owner || !content || !this.knowsLengths(owner)) return;
    const { pendingScroll } = this;
    this.pendingScroll = undefined;
    const count = owner.GetCellNumber();
    if (!(count > 0)) {
      this.rows = RowSpans.none;
      this.measured(0, 0);
      return;
    }
    this.measuredWith = fonts.version;
    const { spacing, headPadding: head, bottomPadding: bottom } = this;
    this.rows = new RowSpans(count, row => owner.GetCellSize?.(row) ?? this.cellLength!, { spacing, head, bottom });
    this.measured(this.rows.total, count);
    this.settle(() => this.sizeContent());
    this.show(true);
    pendingScroll?.();
  }

  /** Rows whose owner tells their lengths may be as long as their texts, and those change with the font. */
  private followFonts(): void {
    if (this.rows.count && this._delegate?.GetCellSize && this.measuredWith !== fonts.version) this.Reload(true);
  }

  /** The layout's own cells are measured once. While their layout loads, the rows wait. */
  private knowsLengths(owner: InfiniteListDelegate): boolean {
    if (owner.GetCellSize || this.cellLength !== undefined) return true;
    if (!this.cell) throw new Error(`Neither owner nor layout tell how long the rows of "${this.node.name}" are`);
    if (!readyLayout(this.cell)) {
      void loadLayout(this.cell).then(loaded => loaded && this.valid && this._delegate === owner && this.load());
      return false;
    }
    const cell = this.makeCell();
    const length = this.vertical ? cell.node.height : cell.node.width;
    if (!(length > 0)) throw new Error(`The cells of the list "${this.node.name}" have no size in their layout`);
    this.cellLength = length;
    this.keep(cell, owner.GetCellIdentifer?.(0) ?? onlyKind);
    return true;
  }

  protected makeCell(): InfiniteCell {
    const cell = createCell(readyLayout(this.cell)!, InfiniteCell);
    cell.CallBack = (...args) => this.CallBack(...(args as never[]));
    return cell;
  }

  // The view

  override onLoad(): void {
    const { node, elastic, vertical } = this;
    const content = new Node('contents');
    content.setAnchor(0, 1);
    content.setSize(node.width, node.height);
    node.addChild(content);
    const view = node.get(ScrollView) ?? node.add(ScrollView, { elastic, vertical, horizontal: !vertical });
    view.content = content;
    this._content = content;
    this._scrollView = view;
    this.load();
    this.setBatch(true);
  }

  override onEnable(): void {
    const { events } = this._scrollView!;
    events.on('scroll', this.onScrolling, this);
    events.on('began', this.onScrollBegan, this);
    events.on('ended', this.onScrollEnded, this);
    this.node.on('touch-end', this.onTouchEnded, this);
    fonts.events.on('renewed', this.followFonts, this);
    this.appeared = undefined;
    // While the list was hidden, its rows may have changed, and its size, which moves them.
    this._scrollPosition = this.readPosition();
    this.show(true);
    this.followFonts();
  }

  override onDisable(): void {
    this._scrollView?.events.offTarget(this);
    fonts.events.offTarget(this);
    this.node.off('touch-end', undefined, this);
  }

  override onDestroy(): void {
    this.pools.destroy();
  }

  override onSize(): void {
    if (!this._content || !this.rows.count) return;
    this.settle(() => this.sizeContent());
    for (const cell of this.cells) this.settleCell(cell);
    this.show(true);
  }

  /** The scroll view tells of moves that the list makes itself; it looks at them once all is in place. */
  private settle(change: () => void): void {
    this.settling = true;
    change();
    this.settling = false;
    this._scrollPosition = this.readPosition();
  }

  private readPosition(): number {
    const { x, y } = this._scrollView!.offset;
    return this.vertical ? y : x;
  }

  protected sizeContent(): void {
    const { width, height } = this.node;
    if (this.vertical) this._content!.setSize(width, this.rows.total);
    else this._content!.setSize(this.rows.total, height);
  }

  /** Brings the cells in line with the rows in view. Cells that stay are not touched. */
  private show(anyway = false): void {
    const { rows, node, _scrollPosition: from } = this;
    const first = Math.max(0, rows.at(from - this.reach));
    const last = rows.at(from + (this.vertical ? node.height : node.width));
    if (rows.count && node.activeInHierarchy) this.appeared ??= game.time;
    if (!anyway && first === this.first && last === this.last) return;
    this.first = first;
    this.last = last;
    for (let i = this.cells.length - 1; i >= 0; i--) {
      if (!this.IsCellVisible(this.cells[i]!.dataIndex)) this.recycle(i);
    }
    this.fillGaps(true);
    this.detach(!anyway);
  }

  /**
   * Takes the cells that found no other row out of the picture. While the list scrolls, the one that left last may stay
   * where it went out of view: the row that comes next takes it, and so the picture is seldom put together anew. If that
   * row takes another one, its own place may be in view again.
   */
  private detach(mayStay = false): void {
    const idle = this.leaving.splice(0).filter(cell => cell.dataIndex < 0 && cell.valid);
    const stays = mayStay && idle.at(-1) !== this.spare ? idle.pop() : undefined;
    this.spare = stays;
    if (stays) this.leaving.push(stays);
    for (const cell of idle) cell.node.removeFromParent();
  }

  /** Gives every row in view a cell that waits. For the others it asks the owner, if it may, for as many as are not on their way. */
  private fillGaps(ask: boolean): void {
    const owner = this._delegate;
    // Cells load with the list: on a hidden one they could not be filled.
    if (!owner || !this.node.activeInHierarchy || this.last < this.first) return;
    let onTheWay: Map<string, number> | undefined;
    for (let row = this.first; row <= this.last; row++) {
      if (this.cells.some(cell => cell.dataIndex === row)) continue;
      const kind = owner.GetCellIdentifer?.(row) ?? onlyKind;
      let cell = this.pools.take(kind);
      if (!cell) {
        onTheWay ??= new Map(this.coming);
        const expected = onTheWay.get(kind) ?? 0;
        if (expected) onTheWay.set(kind, expected - 1);
        else if (ask) cell = this.askFor(owner, row, kind);
      }
      if (cell) this.place(cell, row);
    }
  }

  /** A new cell if the owner has one at hand. One that comes later goes to a row that lacks one then. */
  private askFor(owner: InfiniteListDelegate, row: number, kind: string): InfiniteCell | undefined {
    const count = (change: number) => this.coming.set(kind, (this.coming.get(kind) ?? 0) + change);
    const missing = (error: unknown) => logger.error(`Row ${row} of the list "${this.node.name}" has no cell`, error);
    try {
      const made = owner.GetCellView ? owner.GetCellView(row) : this.makeOrLoad();
      if (!(made instanceof Promise)) {
        if (!made) return undefined;
        this.keep(made, kind);
        return this.pools.take(kind);
      }
      count(1);
      made
        .finally(() => count(-1))
        .then(cell => {
          if (!cell?.valid) return;
          if (!this.valid) {
            cell.node.destroy();
            return;
          }
          this.keep(cell, kind);
          this.fillGaps(false);
        })
        .catch(missing);
    } catch (error) {
      missing(error);
    }
    return undefined;
  }

  private makeOrLoad(): InfiniteCell | Promise<InfiniteCell | undefined> {
    return readyLayout(this.cell) ? this.makeCell() : loadLayout(this.cell).then(found => found && this.makeCell());
  }

  private keep(cell: InfiniteCell, kind: string): void {
    cell.cellIdentifier = kind;
    giveSizeToList(cell);
    cell.node.removeFromParent();
    this.pools.put(cell);
  }

  private place(cell: InfiniteCell, row: number): void {
    const { node } = cell;
    cell.dataIndex = row;
    cell.enabled = true;
    this.settleCell(cell);
    this.cells.push(cell);
    if (node.parent !== this._content) this._content!.addChild(node);
    this.fill(cell);
    this.rise(cell);
  }

  private settleCell(cell: InfiniteCell): void {
    const move = this.risen.get(cell);
    if (move) {
      move.stop();
      cell.node.opacity = 255;
      this.risen.delete(cell);
    }
    this.arrange(cell);
  }

  private rise(cell: InfiniteCell): void {
    const order = cell.dataIndex - this.first;
    const since = (game.time - (this.appeared ?? 0)) / 1000;
    if (!this.vertical || order >= rising.rows || since > opening) return;
    // Where the owner shows its rows a second time, those that have faded in stay visible.
    const wait = rising.wait + order * rising.gap - since;
    if (wait < -rising.seconds / 3) return;
    const { node } = cell;
    const { y } = node;
    Object.assign(node, { y: y - rising.from, opacity: 0 });
    const move = tween(node)
      .delay(Math.max(0, wait))
      // They can be read long before they have come to rest.
      .to(rising.seconds, { y, opacity: 2 * 255 }, 'quadOut');
    this.risen.set(cell, move);
    move.call(() => this.risen.delete(cell));
  }

  /** Gives a cell the place and size of its row. */
  protected arrange({ node, dataIndex }: InfiniteCell): void {
    const start = this.rows.start(dataIndex);
    const length = this.rows.length(dataIndex);
    const { x: before, y: after } = this.sidePadding;
    node.setAnchor(0, 1);
    if (this.vertical) {
      node.setPosition(before, -start);
      node.setSize(this.node.width - before - after, length);
    } else {
      node.setPosition(start, -before);
      node.setSize(length, this.node.height - before - after);
    }
  }

  /** A row that cannot be shown does not keep the others from it. */
  protected fill(cell: InfiniteCell): void {
    const row = cell.dataIndex;
    const failed = (error: unknown) =>
      logger.error(`Row ${row} of the list "${this.node.name}" cannot be shown`, error);
    try {
      const filling = cell.UpdateContent(this._delegate?.GetCellData?.(row) ?? null);
      if (filling instanceof Promise) filling.catch(failed);
    } catch (error) {
      failed(error);
    }
  }

  private recycle(position: number): void {
    const [cell] = this.cells.splice(position, 1);
    this.onRecycle(cell!, position, this._delegate!);
    if (!cell!.valid) return;
    this.pools.put(cell!);
    this.leaving.push(cell!);
  }

  /** A cell is about to leave its row. `position`: its place among the cells in the order in which they were placed. */
  protected onRecycle(_cell: InfiniteCell, _position: number, _owner: InfiniteListDelegate): void {}

  // Scrolling

  /**
   * Scrolls by the share of the way that a row number makes of the number of rows. A vertical list counts from its end:
   * the number of rows is the top, 0 the bottom.
   */
  ScrollToCell(index: number, seconds = 0.01, decelerate = true): void {
    this.onceMeasured(view => {
      const { count } = this.rows;
      if (!count) return;
      const share = !this.vertical && index >= count - 1 ? 1 : index / count;
      view.scrollToFraction(this.vertical ? { y: share } : { x: share }, seconds, decelerate);
    });
  }

  /**
   * Brings a row of a vertical list and its neighbours into view at once: the further down the list, the further down
   * the view. No row is cut off at the top. Rows count from there.
   */
  ShowRow(row: number): void {
    this.onceMeasured(view => {
      const { rows, spacing } = this;
      // All that the three can have above them is reached at the end of the way, so that the last row is seen there.
      const above = Math.max(1, rows.count - 3);
      const about = (view.maxOffset.y * Math.min(Math.max(0, row - 1), above)) / above;
      const cut = rows.at(about);
      const first = rows.start(cut) < about ? cut + 1 : cut;
      view.scrollTo({ y: first > 0 ? Math.min(rows.start(first) - spacing, view.maxOffset.y) : 0 });
    });
  }

  /** Scrolls now or, while it is not known how long the rows are, as soon as they are there. */
  protected onceMeasured(scroll: (view: ScrollView) => void): void {
    const measured = this._content && (this.cellLength !== undefined || this._delegate?.GetCellSize);
    if (measured) scroll(this._scrollView!);
    else this.pendingScroll = () => scroll(this._scrollView!);
  }

  GetScrollPosOfCell(index: number): Point {
    const start = this.rows.start(index);
    return this.vertical ? { x: 0, y: start } : { x: -start, y: 0 };
  }

  IsCellVisible(index: number): boolean {
    return index >= this.first && index <= this.last;
  }

  IsScrolling(): boolean {
    return this._isScrolling;
  }

  /** How far the list is scrolled: down as a positive y, to the right as a negative x. */
  GetCurrentScrollOffset(): Point | undefined {
    const offset = this._scrollView?.offset;
    return offset && { x: 0 - offset.x, y: offset.y };
  }

  GetMaxScrollOffset(): Point | undefined {
    return this._scrollView?.maxOffset;
  }

  /** Brings a list that was pulled past an end back to it at once. */
  LimitScrollOffset(offset = this.GetCurrentScrollOffset()): void {
    const view = this._scrollView;
    if (!view || !offset) return;
    const way = this.vertical ? offset.y : -offset.x;
    const most = this.vertical ? view.maxOffset.y : view.maxOffset.x;
    if (way < 0) view.scrollTo({ x: 0, y: 0 });
    else if (way > most) view.scrollTo(view.maxOffset);
  }

  stopAutoScroll(): void {
    this._scrollView?.stop();
  }

  getScrollView(): ScrollView | undefined {
    return this._scrollView;
  }

  setBatch(enabled: boolean): void {
    if (this._content) this._content.need(CustomRender).enabled = enabled;
  }

  // Each of these has one listener; a further one takes its place.

  OnScrolling(handler: () => void): void {
    this._eventOnScrolling = handler;
  }

  OnScrollBegan(handler: () => void): void {
    this._eventOnScrollBegan = handler;
  }

  /** Called when the list comes to rest after it has moved. */
  OnScrollEnded(handler: () => void): void {
    this._eventOnScrollEnded = handler;
  }

  OnTouchEnded(handler: () => void): void {
    this._eventOnTouchEnded = handler;
  }

  protected onScrolling(): void {
    if (!this._delegate || this.settling) return;
    const before = this._scrollPosition;
    this._scrollPosition = this.readPosition();
    this.show();
    this._isScrolling = this._scrollPosition !== before;
    if (this._isScrolling) this._eventOnScrolling?.();
  }

  private onScrollBegan(): void {
    if (this._delegate) this._eventOnScrollBegan?.();
  }

  private onScrollEnded(): void {
    if (!this._delegate) return;
    const moved = this._isScrolling;
    this._isScrolling = false;
    if (moved) this._eventOnScrollEnded?.();
  }

  private onTouchEnded(): void {
    if (this._delegate) this._eventOnTouchEnded?.();
  }
}
