import { arrangeNow, Component, game, Node, register, ScrollView, Sprite } from '../../engine';
import { Direction, InfiniteList } from '../lists/InfiniteList';
import { safeInsets } from './screens';

/** A list has room for at least this many rows. */
const leastRows = 3;
/** Room at least, for what an empty list says, and the most that is kept free for rows that are high. */
const leastRoom = 330;
const mostSpare = 520;
/** Height of the shortest screen. What has fixed places in a window, beside a list or without one, needs that room. */
const shortest = 1312;
/** Height of what an empty list says. */
const emptyRoom = 214;
/** With at least this much room below the last row, somebody sleeps there. */
const sleeperRoom = 200;
const sleeperSize = 150;

/** Somebody sleeps below the last row of a list, where there is much room. */
export class Sleeper extends Component {
  static {
    register(Sleeper, 'Sleeper');
  }

  private sleeper: Node | undefined;

  /** @param length of all rows */
  below(length: number): void {
    const room = length ? this.node.height - length : 0;
    if (room >= sleeperRoom) this.sleeper ??= this.make();
    if (!this.sleeper) return;
    this.sleeper.active = room >= sleeperRoom;
    this.sleeper.margins = { x: 0, bottom: (room - sleeperSize) / 2 };
  }

  private make(): Node {
    const sleeper = this.node.addChild(new Node('sleeper'));
    sleeper.add(Sprite, { path: 'Common/empty', fit: 'inside' });
    sleeper.setSize(sleeperSize, sleeperSize);
    sleeper.opacity = 170;
    return sleeper;
  }
}

/**
 * Keeps a panel as high as the screen allows. If a list takes the room that is left in it, the panel ends where the
 * list's rows end. While the window is open it only grows, so that no button leaves the finger.
 */
export class ScreenHeight extends Component {
  static {
    register(ScreenHeight, 'ScreenHeight');
  }

  /** Room above and below together. */
  less = 0;
  maxHeight = 0;
  private list: InfiniteList | undefined;
  /** The most that the list has needed. */
  private needed = 0;
  /** The height of all but the list. */
  private rest = 0;

  override onLoad(): void {
    const lists = this.node.all(InfiniteList);
    const [list] = lists;
    if (lists.length === 1 && list!.direction === Direction.vertical && this.around(list!.node).every(stretches)) {
      this.list = list;
      list!.measured = (length, count) => this.hold(length, count);
    }
    game.events.on('resize', this.fit, this);
    this.fit();
  }

  /** The next opening begins anew. */
  override onDisable(): void {
    this.needed = 0;
  }

  override onDestroy(): void {
    game.events.offTarget(this);
  }

  fit(): void {
    const { node, list, needed } = this;
    const { top, bottom } = safeInsets();
    // Where a notch or a platform's buttons leave less than that, the whole window gets smaller instead.
    const room = Math.max(shortest, game.visibleSize.height - top - bottom);
    const full = Math.min(this.maxHeight, room - this.less);
    if (!list) {
      node.height = full;
      return;
    }
    arrangeNow();
    // What is hidden keeps the height that it had.
    if (this.around(list.node).every(({ active }) => active)) this.rest = node.height - list.node.height;
    node.height = needed ? Math.min(full, this.rest + needed) : full;
    arrangeNow();
  }

  private hold(length: number, count: number): void {
    const least = Math.max(leastRoom, count ? (length / count) * leastRows : 0);
    const needed = Math.max(this.needed, length, Math.min(least, mostSpare));
    if (needed !== this.needed) {
      this.needed = needed;
      this.fit();
    }
    this.list!.node.need(Sleeper).below(length);
  }

  /** The parts from the list up to the panel, without that. */
  private around(inner: Node | null): Node[] {
    return inner && inner !== this.node ? [inner, ...this.around(inner.parent)] : [];
  }
}

/** Whether a part grows with the one around it. */
function stretches({ grow, margins }: Node): boolean {
  return Boolean(grow) || (margins?.top !== undefined && margins.bottom !== undefined);
}

/** Keeps a scroll view as high as what it holds, up to a limit. */
export class ContentHeight extends Component {
  static {
    register(ContentHeight, 'ContentHeight');
  }

  maxHeight = 0;

  override onLoad(): void {
    const content = this.node.get(ScrollView)?.content;
    content?.on('size', this.fit, this);
    this.fit();
  }

  private fit(): void {
    this.node.height = Math.min(this.maxHeight, this.node.get(ScrollView)?.content?.height ?? 0);
  }
}

/** Keeps a list as high as its rows, up to a limit. While the window is open it only grows, as `ScreenHeight` does. */
export class RowsHeight extends Component {
  static {
    register(RowsHeight, 'RowsHeight');
  }

  maxHeight = 0;
  private needed = 0;

  override onLoad(): void {
    this.node.get(InfiniteList)!.measured = (length, count) => {
      this.needed = Math.max(this.needed, Math.min(this.maxHeight, count ? length : emptyRoom));
      this.node.height = this.needed;
    };
  }

  override onDisable(): void {
    this.needed = 0;
  }
}

/**
 * Keeps a window between the notch, or a platform's own buttons, and the lower edge, and makes it smaller when it is
 * higher than that. Windows also grow when they open, so this only keeps them from growing too far.
 */
export class WithinScreen extends Component {
  static {
    register(WithinScreen, 'WithinScreen');
  }

  /** What sticks out of the node above and below, together. */
  beyond = 0;
  private limit = 1;
  private height = 0;
  private shift = 0;

  override onLoad(): void {
    game.events.on('resize', this.findRoom, this);
    this.findRoom();
  }

  override onDestroy(): void {
    game.events.offTarget(this);
  }

  private findRoom(): void {
    const { top, bottom } = safeInsets();
    const shift = (bottom - top) / 2;
    this.height = game.visibleSize.height - top - bottom;
    this.node.y += shift - this.shift;
    this.shift = shift;
  }

  override lateUpdate(): void {
    const { node } = this;
    const room = this.height / (node.height + this.beyond);
    const limit = Math.min(1, room);
    // It was shrunk to the former limit: the screen or the content may leave it more room now.
    const held = this.limit < 1 && node.scaleX === this.limit;
    if (node.scaleX > room || held) node.setScale(limit);
    this.limit = limit;
  }
}
