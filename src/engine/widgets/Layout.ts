import { type Arranger, arrangeNow } from '../arrange';
import { Component, register } from '../Component';
import { Sprite } from '../display/Sprite';
import { defineTag, type NodeProps } from '../jsx/element';
import type { Node } from '../Node';
import { properties } from '../properties';

export type Padding = number | { left?: number; right?: number; top?: number; bottom?: number };

export type Direction = 'row' | 'column' | 'grid';

/**
 * Puts the active children in a row, a column or a grid. In a direction in which it hugs, the node becomes as
 * large as they need; otherwise the children that `grow` share the room that is left. It acts on its own before
 * the next picture, or at once with `apply`.
 */
export class Layout extends Component implements Arranger {
  values: Record<string, unknown> = {};
  declare direction: Direction;
  declare gap: number;
  /** Between the rows of a grid; negative: as `gap`. */
  declare rowGap: number;
  declare padding: Padding;
  /** Across the direction. */
  declare align: 'start' | 'center' | 'end';
  /** Along the direction, when there is room left. */
  declare justify: 'start' | 'center' | 'end' | 'between';
  /** A last row of a grid that is shorter than the others is centred. */
  declare centreLast: boolean;
  declare hugX: boolean;
  declare hugY: boolean;
  /** The first child is at the right or at the bottom. */
  declare fromRight: boolean;
  declare fromBottom: boolean;
  /** Columns of a grid; 0: as many as fit. */
  declare columns: number;

  static {
    register(Layout, 'Layout');
    properties(
      Layout,
      {
        direction: 'row',
        gap: 0,
        rowGap: -1,
        padding: 0,
        align: 'center',
        justify: 'start',
        centreLast: false,
        hugX: true,
        hugY: true,
        fromRight: false,
        fromBottom: false,
        columns: 0,
      },
      'refresh',
    );
  }

  /** Asks for new places before the next picture. */
  refresh(): void {
    if (!this.life.destroyed) this.node.arranger = this;
  }

  /** Gives the children their places now. */
  apply(): void {
    this.refresh();
    arrangeNow();
  }

  override onDestroy(): void {
    if (this.node.arranger === this) this.node.arranger = null;
  }

  /** Whether the node takes its size from the children here: not where its own parent decides. */
  hugs(axis: 'x' | 'y'): boolean {
    if (!(axis === 'x' ? this.hugX : this.hugY)) return false;
    const { margins, parent } = this.node;
    if (margins) {
      const [near, far] = axis === 'x' ? [margins.left, margins.right] : [margins.bottom, margins.top];
      return near === undefined || far === undefined;
    }
    const outer = parent?.arranger;
    if (!(outer instanceof Layout) || this.node.floating || outer.direction === 'grid') return true;
    const along = (outer.direction === 'row') === (axis === 'x');
    return along ? this.node.grow === 0 || outer.hugs(axis) : !this.node.stretch;
  }

  arrange(): void {
    const items = this.node.children.filter(child => child.active && !child.floating && !child.margins);
    if (this.direction === 'grid') this.arrangeGrid(items);
    else this.arrangeLine(items, this.direction === 'row');
  }

  private arrangeLine(items: Node[], across: boolean): void {
    const { node, gap } = this;
    const { left, right, top, bottom } = paddingOf(this.padding);
    const [padMain, padCross] = across ? [left + right, top + bottom] : [top + bottom, left + right];
    const hugMain = this.hugs(across ? 'x' : 'y');
    const hugCross = this.hugs(across ? 'y' : 'x');
    const main = (child: Node) => (across ? child.width : child.height);
    const cross = (child: Node) => (across ? child.height : child.width);
    const gaps = gap * Math.max(0, items.length - 1);
    const growing = hugMain ? [] : items.filter(child => child.grow > 0);
    const fixed = items.reduce((sum, child) => sum + (growing.includes(child) ? 0 : main(child)), 0);

    let crossSize = cross(node);
    if (hugCross) {
      const deciding = items.some(child => !child.stretch) ? items.filter(child => !child.stretch) : items;
      crossSize = deciding.reduce((most, child) => Math.max(most, cross(child)), 0) + padCross;
    }
    const mainSize = hugMain ? fixed + gaps + padMain : main(node);
    node.setSize(across ? mainSize : crossSize, across ? crossSize : mainSize, node);

    let free = mainSize - padMain - gaps - fixed;
    const shares = growing.reduce((sum, child) => sum + child.grow, 0);
    for (const child of items) {
      const long = growing.includes(child) ? Math.max(0, (free * child.grow) / shares) : main(child);
      const wide = child.stretch ? crossSize - padCross : cross(child);
      child.setSize(across ? long : wide, across ? wide : long, node);
    }
    if (growing.length) free = 0;

    const between = this.justify === 'between' && items.length > 1 ? Math.max(0, free) / (items.length - 1) : 0;
    let at = { start: 0, center: free / 2, end: free, between: 0 }[this.justify];
    const share = { start: 0, center: 0.5, end: 1 }[this.align];
    const { x, y } = node.rect;
    for (const child of items) {
      const spare = (crossSize - padCross - cross(child)) * share;
      if (across) {
        const from = this.fromRight ? node.width - right - at - child.width : left + at;
        child.setPosition(x + from + child.anchorX * child.width, y + node.height - top - spare - below(child));
      } else {
        const from = this.fromBottom ? bottom + at : node.height - top - at - child.height;
        child.setPosition(x + left + spare + child.anchorX * child.width, y + from + child.anchorY * child.height);
      }
      at += main(child) + gap + between;
    }
  }

  private arrangeGrid(items: Node[]): void {
    const { node, gap } = this;
    const rowGap = this.rowGap < 0 ? gap : this.rowGap;
    const { left, right, top, bottom } = paddingOf(this.padding);
    // All cells are as large as the largest.
    const width = items.reduce((most, child) => Math.max(most, child.width), 0);
    const height = items.reduce((most, child) => Math.max(most, child.height), 0);
    const fitting = Math.floor((node.width - left - right + gap + 0.01) / (width + gap || 1));
    const columns = this.columns || Math.max(1, fitting);
    const rows = Math.ceil(items.length / columns);
    const used = Math.min(columns, items.length || 1);
    const needX = left + right + used * (width + gap) - gap;
    const needY = top + bottom + Math.max(0, rows * (height + rowGap) - rowGap);
    node.setSize(this.columns && this.hugs('x') ? needX : node.width, this.hugs('y') ? needY : node.height, node);
    const full = left + right + (this.centreLast ? used : columns) * (width + gap) - gap;
    const spare = (node.width - full) * { start: 0, center: 0.5, end: 1, between: 0.5 }[this.justify];
    const { x, y } = node.rect;
    items.forEach((child, index) => {
      const column = index % columns;
      const row = Math.floor(index / columns);
      const missing = this.centreLast && row === rows - 1 ? rows * used - items.length : 0;
      const fromLeft = left + spare + (column + missing / 2) * (width + gap) + width / 2;
      const fromTop = top + row * (height + rowGap) + height / 2;
      const middleX = this.fromRight ? node.width - fromLeft : fromLeft;
      const middleY = this.fromBottom ? fromTop : node.height - fromTop;
      child.setPosition(
        x + middleX + (child.anchorX - 0.5) * child.width,
        y + middleY + (child.anchorY - 0.5) * child.height,
      );
    });
  }
}

/** From the anchor up to the upper edge. */
function below(child: Node): number {
  return (1 - child.anchorY) * child.height;
}

function paddingOf(padding: Padding): { left: number; right: number; top: number; bottom: number } {
  if (typeof padding === 'number') return { left: padding, right: padding, top: padding, bottom: padding };
  const { left = 0, right = 0, top = 0, bottom = 0 } = padding;
  return { left, right, top, bottom };
}

export interface LayoutProps extends NodeProps {
  gap?: number;
  rowGap?: number;
  padding?: Padding;
  align?: 'start' | 'center' | 'end';
  justify?: 'start' | 'center' | 'end' | 'between';
  centreLast?: boolean;
  fromRight?: boolean;
  fromBottom?: boolean;
  columns?: number;
  /** A picture behind the children, as large as the node. */
  src?: string;
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    row: LayoutProps;
    column: LayoutProps;
    grid: LayoutProps;
  }
}

const KEYS = [
  'gap',
  'rowGap',
  'padding',
  'align',
  'justify',
  'centreLast',
  'fromRight',
  'fromBottom',
  'columns',
] as const;

for (const direction of ['row', 'column', 'grid'] as const) {
  defineTag(direction, (node, props) => {
    if (props.src) node.add(Sprite, { path: props.src });
    const layout = node.add(Layout);
    for (const key of KEYS) if (props[key] !== undefined) layout.values[key] = props[key];
    // Where the tag gives a size, that holds.
    Object.assign(layout.values, { direction, hugX: props.w === undefined, hugY: props.h === undefined });
    layout.refresh();
  });
}
