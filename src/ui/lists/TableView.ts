import { logger } from '../../core/Logger';
import { Component, Node, register, ScrollView, type Size } from '../../engine';
import { ReDefineTableViewRender } from '../text/batching';
import { GuiWindow } from '../window/GuiWindow';
import { type CellLayout, createCell, loadLayout, readyLayout } from './cellLayout';
import { RowSpans } from './rowSpans';

export enum DirectType {
  VERTICAL = 0,
  HORIZONTAL = 1,
}

/** A cell of a table view. Its class fills it in `updateData`. */
export class TableViewCell extends GuiWindow {
  static {
    register(TableViewCell, 'TableViewCell');
  }

  m_index = -1;
  m_data: unknown = null;
  m_tree: TableView | null = null;

  setData(index: number, data: unknown, extendData: unknown): void {
    this.m_index = index;
    this.m_data = data;
    this.updateData(index, data, extendData);
  }

  /** Shows a row. `extendData` is the same for all rows. */
  updateData(_index: number, _data: unknown, _extendData: unknown): void {}

  getCellIndex(): number {
    return this.m_index;
  }

  setCellIndex(index: number): void {
    this.m_index = index;
  }

  getCellData(): unknown {
    return this.m_data;
  }

  setTree(table: TableView): void {
    this.m_tree = table;
  }

  doClickCellItem(): void {
    this.m_tree?.doClickCellItem(this.m_index);
  }

  getCellSize(): Size {
    return { width: this.node.width, height: this.node.height };
  }
}

/**
 * A list of rows of one size. It holds their data itself, and its cells stay on its content: out of view they are hidden
 * until another row needs them.
 */
export class TableView extends Component {
  static {
    register(TableView, 'TableView');
  }

  m_director = DirectType.VERTICAL;
  /** Layout of the cells. */
  m_item: CellLayout | null = null;
  /** Between two rows. */
  m_spaceing = 0;
  /** Before the first row and behind the last. */
  m_headEndGap = 0;
  m_redefineRender = true;

  private m_data: readonly unknown[] = [];
  private m_extendData: unknown = null;
  private readonly m_showNodes = new Map<number, TableViewCell>();
  private readonly m_freeNodes: TableViewCell[] = [];
  private m_scrollView: ScrollView | null = null;
  private m_content: Node | null = null;
  private m_cellClickCallback: ((index: number, data: unknown) => void) | undefined;
  private m_scrollEanble = true;
  private cellSize: Size | undefined;
  private spans = RowSpans.none;
  private reloading = false;
  /** The last scroll that was asked for before the rows were there. */
  private pendingScroll: (() => void) | undefined;

  private get vertical(): boolean {
    return this.m_director === DirectType.VERTICAL;
  }

  override onLoad(): void {
    const view = this.node.need(ScrollView);
    const content = view.content ?? this.node.addChild(new Node('content'));
    content.setAnchor(this.vertical ? 0.5 : 0, this.vertical ? 1 : 0.5);
    content.setSize(this.node.width, this.node.height);
    content.need(ReDefineTableViewRender).enabled = this.m_redefineRender;
    view.content = content;
    view.events.on('scroll', this.scrollViewDidScroll, this);
    this.m_scrollView = view;
    this.m_content = content;
    this.setScrollEanble(this.m_scrollEanble);
    if (this.m_data.length) {
      const { pendingScroll } = this;
      this.reloadData();
      pendingScroll?.();
    }
  }

  override onEnable(): void {
    this.updateScrollViewContent();
  }

  override onSize(): void {
    if (this.m_content) this.handleResize();
  }

  /** The view has a new size. */
  handleResize(): void {
    this.reloadData(true);
  }

  // Rows

  setData(rows: readonly unknown[]): void {
    this.m_data = rows;
  }

  getData(): readonly unknown[] {
    return this.m_data;
  }

  getCellCount(): number {
    return this.m_data.length;
  }

  /** A value that every cell gets with its row. */
  setExtendData(value: unknown): void {
    this.m_extendData = value;
  }

  getExtendData(): unknown {
    return this.m_extendData;
  }

  /** Shows the rows as they are now, from the start or from where the view is. All cells are filled again in any case. */
  reloadData(keepOffset = false, _force = false): void {
    for (const cell of this.m_showNodes.values()) this.release(cell);
    this.m_showNodes.clear();
    const { m_content: content, node, vertical } = this;
    if (!keepOffset) this.pendingScroll = undefined;
    if (!content || !this.measure()) return;
    const length = vertical ? this.cellSize!.height : this.cellSize!.width;
    const count = this.m_data.length;
    this.spans = new RowSpans(count, () => length, { spacing: this.m_spaceing, head: this.m_headEndGap, bottom: 0 });
    this.reloading = true;
    const along = (view: number) => (count ? Math.max(view, this.spans.total) + this.m_headEndGap : view);
    content.setSize(vertical ? node.width : along(node.width), vertical ? along(node.height) : node.height);
    if (!keepOffset) this.setContainerOffset(0);
    this.reloading = false;
    this.updateScrollViewContent();
    const { pendingScroll } = this;
    this.pendingScroll = undefined;
    pendingScroll?.();
  }

  /** All rows are as large as the cell in its layout. While that loads, they wait. */
  private measure(): boolean {
    if (this.cellSize) return true;
    if (!readyLayout(this.m_item)) {
      void loadLayout(this.m_item).then(loaded => loaded && this.valid && this.reloadData(true));
      return false;
    }
    const cell = this.makeCell();
    this.cellSize = cell.getCellSize();
    this.release(cell);
    return true;
  }

  updateItemData(index: number, data: unknown): void {
    if (this.m_data[index] === undefined || this.m_data[index] === null) return;
    this.m_data = this.m_data.map((row, i) => (i === index ? data : row));
    const cell = this.m_showNodes.get(index);
    if (cell) this.fill(cell, index);
  }

  // Cells

  private makeCell(): TableViewCell {
    const cell = createCell(readyLayout(this.m_item)!, TableViewCell);
    this.m_content!.addChild(cell.node);
    cell.setTree(this);
    return cell;
  }

  private release(cell: TableViewCell): void {
    cell.node.active = false;
    this.m_freeNodes.push(cell);
  }

  /** Brings the cells in line with the rows in view. Rows that stay keep their cell as it is. */
  private updateScrollViewContent(): void {
    const { spans, node } = this;
    // Cells load with the table: on a hidden one they could not be filled.
    if (!this.cellSize || !node.activeInHierarchy) return;
    const offset = this.getContainerOffset();
    const first = spans.at(offset);
    const last = spans.at(offset + (this.vertical ? node.height : node.width));
    for (const [row, cell] of this.m_showNodes) {
      if (row >= first && row <= last) continue;
      this.m_showNodes.delete(row);
      this.release(cell);
    }
    for (let row = Math.max(0, first); row <= last; row++) {
      if (this.m_showNodes.has(row)) continue;
      const cell = this.m_freeNodes.pop() ?? this.makeCell();
      cell.node.active = true;
      this.m_showNodes.set(row, cell);
      this.fill(cell, row);
      this.place(cell.node, row);
    }
  }

  /** A row that cannot be shown does not keep the others from it. */
  private fill(cell: TableViewCell, row: number): void {
    try {
      cell.setData(row, this.m_data[row], this.m_extendData);
    } catch (error) {
      logger.error(`Row ${row} of the table "${this.node.name}" cannot be shown`, error);
    }
  }

  private place(cell: Node, row: number): void {
    const start = this.spans.start(row);
    if (this.vertical) cell.setPosition(0, -start - (1 - cell.anchorY) * cell.height);
    else cell.setPosition(start + cell.anchorX * cell.width, 0);
  }

  getShowNodes(): ReadonlyMap<number, TableViewCell> {
    return this.m_showNodes;
  }

  // Taps

  setClickCallback(callback: (index: number, data: unknown) => void): void {
    this.m_cellClickCallback = callback;
  }

  doClickCellItem(index: number): void {
    this.handleClickCellitem(index, this.m_data[index]);
    this.m_cellClickCallback?.(index, this.m_data[index]);
  }

  handleClickCellitem(_index: number, _data: unknown): void {}

  // Scrolling

  scrollViewDidScroll(): void {
    if (!this.reloading) this.updateScrollViewContent();
  }

  /** Brings the beginning of a row to the edge of the view. */
  scrollTo(index: number, seconds = 0): void {
    if (!this.cellSize) this.pendingScroll = () => this.scrollTo(index, seconds);
    const start = this.spans.start(index);
    this.m_scrollView?.scrollTo(this.vertical ? { y: start } : { x: start }, seconds);
  }

  /** How far the rows are scrolled from their beginning. */
  getContainerOffset(): number {
    const offset = this.m_scrollView?.offset ?? { x: 0, y: 0 };
    return this.vertical ? offset.y : offset.x;
  }

  setContainerOffset(offset: number): void {
    if (!this.cellSize) this.pendingScroll = () => this.setContainerOffset(offset);
    this.m_scrollView?.scrollTo(this.vertical ? { y: offset } : { x: offset });
  }

  /** Lets the player scroll, or not. Only along the rows. */
  setScrollEanble(on: boolean): void {
    this.m_scrollEanble = on;
    const view = this.m_scrollView;
    if (!view) return;
    view.vertical = on && this.vertical;
    view.horizontal = on && !this.vertical;
  }

  /** Lets the player scroll in both directions, or not. */
  setScrollEnable(on: boolean): void {
    const view = this.m_scrollView;
    if (view) view.vertical = view.horizontal = on;
  }

  getDirection(): DirectType {
    return this.m_director;
  }

  setViewSize({ width, height }: Size): void {
    this.node.setSize(width, height);
  }

  getViewSize(): Size {
    return { width: this.node.width, height: this.node.height };
  }

  getContainerSize(): Size {
    return { width: this.m_content?.width ?? 0, height: this.m_content?.height ?? 0 };
  }
}
