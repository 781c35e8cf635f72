import { register, type Size } from '../../engine';
import { ReDefineTableViewRender } from '../text/batching';
import type { CellLayout } from './cellLayout';
import { InfiniteCell } from './InfiniteCell';
import { Direction, InfiniteList } from './InfiniteList';

export enum DirectType {
  VERTICAL = 0,
  HORIZONTAL = 1,
}

/** A cell of a table view. Its class fills it in `updateData`. */
export class TableViewCell extends InfiniteCell {
  static {
    register(TableViewCell, 'TableViewCell');
  }

  m_index = -1;
  m_data: unknown = null;
  m_tree: TableView | null = null;

  override UpdateContent(data: unknown): void {
    this.setData(this.dataIndex, data, this.m_tree?.getExtendData());
  }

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

/** A list that holds the data of its rows itself. Its cells keep the size that they have in their layout. */
export class TableView extends InfiniteList {
  static {
    register(TableView, 'TableView');
  }

  m_redefineRender = true;

  private m_data: readonly unknown[] = [];
  private m_extendData: unknown = null;
  private m_cellClickCallback: ((index: number, data: unknown) => void) | undefined;
  private m_scrollEanble = true;

  // What the layout sets

  get m_director(): DirectType {
    return this.vertical ? DirectType.VERTICAL : DirectType.HORIZONTAL;
  }

  set m_director(value: DirectType) {
    this.direction = value === DirectType.VERTICAL ? Direction.vertical : Direction.horizontal;
  }

  /** Layout of the cells. */
  get m_item(): CellLayout | null {
    return this.cell;
  }

  set m_item(value: CellLayout | null) {
    this.cell = value;
  }

  /** Between two rows. */
  get m_spaceing(): number {
    return this.spacing;
  }

  set m_spaceing(value: number) {
    this.spacing = value;
  }

  /** Before the first row and behind the last. */
  get m_headEndGap(): number {
    return this.headPadding;
  }

  set m_headEndGap(value: number) {
    this.headPadding = this.bottomPadding = value;
  }

  override onLoad(): void {
    if (this.m_item) this.Init({ GetCellNumber: () => this.getCellCount(), GetCellData: row => this.m_data[row] });
    super.onLoad();
    this.setScrollEanble(this.m_scrollEanble);
  }

  override onSize(): void {
    this.handleResize();
  }

  /** The view has a new size. */
  handleResize(): void {
    super.onSize();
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
    this.Reload(keepOffset);
    if (!this.m_data.length) this.sizeContent();
  }

  updateItemData(index: number, data: unknown): void {
    if (this.m_data[index] === undefined || this.m_data[index] === null) return;
    this.m_data = this.m_data.map((row, i) => (i === index ? data : row));
    const cell = this.getShowNodes().get(index);
    if (cell) this.fill(cell);
  }

  // Cells

  getShowNodes(): ReadonlyMap<number, TableViewCell> {
    return new Map(this.cells.map(cell => [cell.dataIndex, cell as TableViewCell]));
  }

  protected override makeCell(): InfiniteCell {
    const cell = super.makeCell();
    (cell as TableViewCell).setTree(this);
    return cell;
  }

  protected override arrange({ node: cell, dataIndex }: InfiniteCell): void {
    const start = this.rows.start(dataIndex);
    if (this.vertical) cell.setPosition(this.node.width / 2, -start - (1 - cell.anchorY) * cell.height);
    else cell.setPosition(start + cell.anchorX * cell.width, -this.node.height / 2);
  }

  /** Few rows, too, can be moved by the gap at the end. */
  protected override sizeContent(): void {
    const { width, height } = this.node;
    const { count, total } = this.rows;
    const along = (view: number) => (count ? Math.max(total, view + this.m_headEndGap) : view);
    const content = this.getScrollView()?.content;
    content?.setSize(this.vertical ? width : along(width), this.vertical ? along(height) : height);
  }

  override setBatch(enabled: boolean): void {
    const content = this.getScrollView()?.content;
    if (content) content.need(ReDefineTableViewRender).enabled = enabled && this.m_redefineRender;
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
    this.onScrolling();
  }

  /** Brings the beginning of a row to the edge of the view. */
  scrollTo(index: number, seconds = 0): void {
    this.onceMeasured(view => {
      const start = this.rows.start(index);
      view.scrollTo(this.vertical ? { y: start } : { x: start }, seconds);
    });
  }

  /** How far the rows are scrolled from their beginning. */
  getContainerOffset(): number {
    const { x, y } = this.getScrollView()?.offset ?? { x: 0, y: 0 };
    return this.vertical ? y : x;
  }

  setContainerOffset(offset: number): void {
    this.onceMeasured(view => view.scrollTo(this.vertical ? { y: offset } : { x: offset }));
  }

  /** Lets the player scroll, or not. Only along the rows. */
  setScrollEanble(on: boolean): void {
    this.m_scrollEanble = on;
    const view = this.getScrollView();
    if (!view) return;
    view.vertical = on && this.vertical;
    view.horizontal = on && !this.vertical;
  }

  /** Lets the player scroll in both directions, or not. */
  setScrollEnable(on: boolean): void {
    const view = this.getScrollView();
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
    const content = this.getScrollView()?.content;
    return { width: content?.width ?? 0, height: content?.height ?? 0 };
  }
}
