import { type Children, type Element, type LayoutProps, type NodeProps, prefab, type Use, whole } from '../../engine';
import type { CellLayout } from '../lists/cellLayout';
import { Direction, InfiniteList } from '../lists/InfiniteList';
import { InfiniteListEx } from '../lists/InfiniteListEx';
import { SuperPageView } from '../lists/SuperPageView';
import { TableView } from '../lists/TableView';
import type { E_REDPOINT } from '../redpoint/E_REDPOINT';
import { RedPoint } from '../redpoint/RedPoint';
import { RowsHeight } from './heights';
import { EmptyState, Panel } from './windows';

export interface ListProps extends Omit<NodeProps, 'use'> {
  /** Name of the cells' layout, such as "item_rank". Instead of it a cell may lie inside the list. */
  cell?: string;
  gap?: number;
  /** Room around the rows, which scroll through it: at both ends and at both sides. */
  ends?: number;
  sides?: number;
  horizontal?: boolean;
  /** Its cells hear when they leave the view: `InfiniteListEx`. */
  notices?: boolean;
  /** It is as high as its rows, up to this, instead of filling the room that is left. */
  maxHeight?: number;
}

/** Rows of any number that scroll. It fills the room that is left; the window gives it its rows. */
export function List({
  cell,
  gap = 10,
  ends = 4,
  sides = 0,
  horizontal = false,
  notices = false,
  maxHeight,
  children,
  ...props
}: ListProps): Element {
  const fields = {
    cell: cell ?? cellOf(children),
    direction: horizontal ? Direction.horizontal : Direction.vertical,
    spacing: gap,
    headPadding: ends,
    bottomPadding: ends,
    sidePadding: { x: sides, y: sides },
  };
  const list: Use = [notices ? InfiniteListEx : InfiniteList, fields];
  if (maxHeight) return <mask w={100} h={maxHeight} stretch use={[[RowsHeight, { maxHeight }], list]} {...props} />;
  return <mask w={100} h={100} grow stretch use={list} {...props} />;
}

/**
 * A `List` in a well that takes the room that is left; the list is "root_list" unless named otherwise. `empty` is the
 * text of the hidden node "root_empty", which the window shows while there are no rows.
 */
export function ListWell({ empty, ...list }: ListProps & { empty?: string }): Element {
  return (
    <Panel kind="well" grow padding={10}>
      <List name="root_list" {...list} />
      {empty && <EmptyState name="root_empty" text={empty} margins={{ x: 0, y: 0 }} active={false} />}
    </Panel>
  );
}

export interface TableProps extends Omit<NodeProps, 'use'> {
  cell?: string;
  gap?: number;
  ends?: number;
}

/** A list of rows of one size whose window works with `setData` and `reloadData`. */
export function Table({ cell, gap = 10, ends = 4, children, ...props }: TableProps): Element {
  const fields = {
    m_item: cell ?? cellOf(children),
    m_spaceing: gap,
    m_headEndGap: ends,
  };
  return <scroll w={100} h={100} grow stretch use={[TableView, fields]} {...props} />;
}

/** A single cell that lies inside its list becomes the layout of all. */
function cellOf(children: Children): CellLayout | null {
  const [cell] = [children].flat(9) as Element[];
  return cell ? prefab(() => cell) : null;
}

export interface CarouselProps extends NodeProps {
  /** Between neighbours. */
  distance?: number;
}

/** Children that turn like a wheel; they are on its node "content". The window starts it with `init_data`. */
export function Carousel({ distance = 220, children, ...props }: CarouselProps): Element {
  const fields = { deltaX: distance, minScale: 0.8, circlePage: true };
  return (
    <node w={700} h={400} use={[SuperPageView, fields]} {...props}>
      <node name="content" margins={whole}>
        {children}
      </node>
    </node>
  );
}

export interface BadgeProps extends Pick<LayoutProps, 'name' | 'active'> {
  /** The red-point keys that decide. */
  of: E_REDPOINT | readonly E_REDPOINT[];
  /** Distances from the corner, inwards. */
  right?: number;
  top?: number;
}

/** A red point at the corner of the button, tab or cell that holds it. It comes and goes by itself. */
export function Badge({ of, right = 5, top = 5, ...props }: BadgeProps): Element {
  const fields = { redPointType: [of].flat(), right, top };
  return <node floating margins={whole} use={[RedPoint, fields]} {...props} />;
}
