import { arrangeNow } from '../arrange';
import { Component, register } from '../Component';
import { Emitter } from '../Emitter';
import { game } from '../game';
import type { Point } from '../geometry';
import { defineTag, type NodeProps } from '../jsx/element';
import { type EasingName, easing } from '../motion/easing';
import type { Node, TouchEventName } from '../Node';
import type { TouchInfo } from '../touch';
import { Mask } from './Mask';

interface ScrollEvents {
  /** The content begins to move, by a finger or by itself. */
  began: [];
  /** It moved. */
  scroll: [];
  /** It came to rest. */
  ended: [];
}

/** A finger that moves further than this, in design units, scrolls instead of tapping. */
const DRAG_DISTANCE = 12;
/** Share of its speed that free movement keeps after a second. */
const FRICTION = 0.08;
/** Units a second below which the content stops. */
const SLOWEST = 12;
/** How fast the content comes back from beyond its ends, as a rate per second. */
const PULL_BACK = 14;
const FASTEST = 6000;
const DECELERATE: EasingName = 'quintOut';

type Axis = 'x' | 'y';
const AXES: readonly Axis[] = ['x', 'y'];

/** Which view a finger moves on each axis: the innermost one under it. */
const owners = new WeakMap<object, Partial<Record<Axis, ScrollView>>>();

/** Called at the start of a touch by what is dragged itself: no scroll view takes this finger away. */
export function keepFinger(touch: TouchInfo): void {
  owners.set(touch.finger, {});
}

/**
 * Moves a content node behind its own rectangle. Offsets count from the upper left corner of the content:
 * x to the right and y downwards, both from 0 to `maxOffset`.
 */
export class ScrollView extends Component {
  static {
    register(ScrollView, 'ScrollView');
    game.events.on('wheel', turnWheel);
  }

  readonly events = new Emitter<ScrollEvents>();
  horizontal = false;
  vertical = true;
  /** The content may be pulled past its ends and comes back. */
  elastic = true;
  /** The content glides on when the finger lets go. */
  inertia = true;
  private _content: Node | null = null;
  private finger: number | null = null;
  /** Those that were there before it. They may still tap. */
  private readonly others = new Set<number>();
  private dragging = false;
  private moving = false;
  private readonly speed: Point = { x: 0, y: 0 };
  /** Where the content was put last, and for which offset. */
  private placed = { offset: { x: 0, y: 0 }, x: 0, y: 0 };
  private glide: { from: Point; to: Point; passed: number; seconds: number; ease: (t: number) => number } | null = null;

  /** What is moved. By default the first child. */
  get content(): Node | null {
    if (!this._content?.valid) this.content = this.node.children[0] ?? null;
    return this._content;
  }

  set content(value: Node | null) {
    this._content?.off('size', undefined, this);
    this._content = value;
    if (!value) return;
    value.on('size', this.keepInside, this);
    // The whole content moves by one matrix, however many nodes it has.
    value.apart = true;
    this.place({ x: 0, y: 0 });
  }

  /**
   * Whether the content can be moved at all. One that fits needs neither a mask nor a draw list of its own, which counts
   * in the rows of long lists.
   */
  get movable(): boolean {
    return this.enabled;
  }

  set movable(movable: boolean) {
    const { content, node } = this;
    this.enabled = movable;
    const mask = node.get(Mask);
    if (mask) mask.enabled = movable;
    if (content) content.apart = movable;
  }

  /** True while the content moves. */
  get scrolling(): boolean {
    return this.moving;
  }

  /** How far the content is scrolled. Beyond 0 and `maxOffset` while it is pulled past an end. */
  get offset(): Point {
    const { content, node } = this;
    if (!content) return { x: 0, y: 0 };
    const inner = content.rect;
    const outer = node.rect;
    return {
      x: outer.x - (content.x + inner.x),
      y: content.y + inner.y + inner.height - (outer.y + outer.height),
    };
  }

  get maxOffset(): Point {
    // What was just put into the content counts.
    arrangeNow();
    const { content, node } = this;
    return {
      x: Math.max(0, (content?.width ?? 0) - node.width),
      y: Math.max(0, (content?.height ?? 0) - node.height),
    };
  }

  /** Scrolls to an offset, at once or over a time. What lies beyond the ends stops there. */
  scrollTo(offset: Partial<Point>, seconds = 0, ease: EasingName = DECELERATE): void {
    const { offset: from, maxOffset: max } = this;
    const to = { x: clamp(offset.x ?? from.x, 0, max.x), y: clamp(offset.y ?? from.y, 0, max.y) };
    this.halt();
    if (seconds <= 0) {
      this.moveTo(to);
      return;
    }
    this.begin();
    this.glide = { from, to, passed: 0, seconds, ease: easing(ease) };
  }

  /** Scrolls to a share of the way: x from 0 at the left to 1 at the right, y from 1 at the top to 0 at the bottom. */
  scrollToFraction(fraction: Partial<Point>, seconds = 0, decelerate = true): void {
    const max = this.maxOffset;
    this.scrollTo(
      {
        ...(fraction.x !== undefined && { x: clamp(fraction.x, 0, 1) * max.x }),
        ...(fraction.y !== undefined && { y: (1 - clamp(fraction.y, 0, 1)) * max.y }),
      },
      seconds,
      decelerate ? DECELERATE : 'linear',
    );
  }

  scrollToTop(seconds = 0): void {
    this.scrollTo({ y: 0 }, seconds);
  }

  scrollToBottom(seconds = 0): void {
    this.scrollTo({ y: this.maxOffset.y }, seconds);
  }

  scrollToLeft(seconds = 0): void {
    this.scrollTo({ x: 0 }, seconds);
  }

  scrollToRight(seconds = 0): void {
    this.scrollTo({ x: this.maxOffset.x }, seconds);
  }

  /** Moves the least needed to bring a node below the content fully into view. */
  reveal(node: Node, seconds = 0): void {
    const { content } = this;
    if (!content || !node.isInside(content)) return;
    arrangeNow();
    const view = this.node.worldRect();
    const rect = node.worldRect();
    const scale = Math.abs(this.node.worldScale.x) || 1;
    const { x, y } = this.offset;
    const right = Math.max(0, rect.x + rect.width - view.x - view.width) || Math.min(0, rect.x - view.x);
    const down = Math.max(0, view.y - rect.y) || Math.min(0, view.y + view.height - rect.y - rect.height);
    this.scrollTo({ x: x + right / scale, y: y + down / scale }, seconds);
  }

  /** Stops where the content is now. */
  stop(): void {
    this.halt();
    this.rest();
  }

  private halt(): void {
    this.glide = null;
    this.speed.x = this.speed.y = this.pushed.x = this.pushed.y = 0;
  }

  private begin(): void {
    if (this.moving) return;
    this.moving = true;
    this.events.emit('began');
  }

  private rest(): void {
    if (!this.moving) return;
    this.moving = false;
    this.events.emit('ended');
  }

  private place(offset: Point): void {
    const { _content: content, node } = this;
    if (!content) return;
    const inner = content.rect;
    const outer = node.rect;
    content.setPosition(outer.x - offset.x - inner.x, outer.y + outer.height + offset.y - inner.y - inner.height);
    this.placed = { offset: { ...offset }, x: content.x, y: content.y };
  }

  private moveTo(offset: Point): void {
    const before = this.offset;
    if (Math.abs(before.x - offset.x) < 1e-6 && Math.abs(before.y - offset.y) < 1e-6) return;
    this.place(offset);
    this.events.emit('scroll');
  }

  /** After the content or the view changed its size: what was at the upper left corner stays there. */
  private keepInside(): void {
    const { _content: content, placed, maxOffset: max } = this;
    const moved = content?.x !== placed.x || content.y !== placed.y;
    const offset = moved ? this.offset : placed.offset;
    const free = this.dragging || this.glide !== null;
    this.place(free ? offset : { x: clamp(offset.x, 0, max.x), y: clamp(offset.y, 0, max.y) });
    this.events.emit('scroll');
  }

  override onSize(): void {
    if (this._content?.valid) this.keepInside();
  }

  /** The view itself is touched where nothing in it is. */
  override onTouch(): undefined {}

  override onEnable(): void {
    void this.content;
    for (const type of ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'] as const) {
      this.node.capture(type, touch => this.hear(type, touch), this);
    }
  }

  override onDisable(): void {
    for (const type of ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'] as const) {
      this.node.uncapture(type, undefined, this);
    }
    this.dragging = false;
    this.finger = null;
    this.others.clear();
    // Nothing pulls it back from beyond its end any more.
    this.scrollTo({});
    this.rest();
  }

  private hear(type: TouchEventName, touch: TouchInfo): void {
    if (type === 'touch-start') {
      // A thumb that rests on the glass holds nothing up. The same finger comes twice when a node passed it on to one
      // below.
      if (this.finger !== null && this.finger !== touch.id) this.others.add(this.finger);
      this.finger = touch.id;
      this.dragging = false;
      // A finger stops what glides, and this touch is no tap.
      const gliding = this.moving && (this.glide !== null || Math.hypot(this.speed.x, this.speed.y) > 60);
      this.halt();
      const owner = owners.get(touch.finger) ?? {};
      if (this.horizontal) owner.x = this;
      if (this.vertical) owner.y = this;
      owners.set(touch.finger, owner);
      if (gliding) this.grab(touch);
      return;
    }
    if (touch.id !== this.finger) {
      if (type !== 'touch-move') this.others.delete(touch.id);
      return;
    }
    if (type === 'touch-move') {
      if (!this.dragging && this.wants(touch)) this.grab(touch);
      if (this.dragging) this.drag(touch);
      return;
    }
    this.finger = null;
    const wasDragging = this.dragging;
    this.dragging = false;
    if (!wasDragging) {
      // It may have stopped the content beyond an end.
      if (this.moving && !this.beyond()) this.rest();
      return;
    }
    if (!this.inertia) this.halt();
  }

  private wants(touch: TouchInfo): boolean {
    const way = { x: Math.abs(touch.x - touch.startX), y: Math.abs(touch.y - touch.startY) };
    const owner = owners.get(touch.finger);
    return AXES.some(axis => {
      if (owner?.[axis] !== this || way[axis] < DRAG_DISTANCE) return false;
      const other = axis === 'x' ? 'y' : 'x';
      return way[axis] >= way[other] || !owner[other];
    });
  }

  private grab(touch: TouchInfo): void {
    this.dragging = true;
    // Nothing is tapped where the content moves away under a resting thumb.
    for (const id of this.others) game.touch.cancel(id);
    game.touch.takeOver(touch.id, this.node);
    // What was touched has heard its cancel; this event is not for it any more.
    touch.stop();
    this.begin();
  }

  private drag(touch: TouchInfo): void {
    const scale = this.node.worldScale;
    const way = { x: -touch.dx / (scale.x || 1), y: touch.dy / (scale.y || 1) };
    const { offset, maxOffset: max } = this;
    for (const axis of AXES) {
      if (!this.moves(axis)) continue;
      const over = beyond(offset[axis], max[axis]);
      // The further it is pulled past its end, the harder it goes.
      const give = over * way[axis] > 0 ? Math.max(0, 0.5 - Math.abs(over) / 600) : 1;
      offset[axis] += way[axis] * (this.elastic ? give : 1);
      if (!this.elastic) offset[axis] = clamp(offset[axis], 0, max[axis]);
      this.pushed[axis] += way[axis];
    }
    this.moveTo(offset);
  }

  /** Way of the finger since the last frame. */
  private readonly pushed: Point = { x: 0, y: 0 };

  private moves(axis: Axis): boolean {
    return axis === 'x' ? this.horizontal : this.vertical;
  }

  private beyond(): boolean {
    const { offset, maxOffset: max } = this;
    return AXES.some(axis => Math.abs(beyond(offset[axis], max[axis])) > 0.5);
  }

  override update(seconds: number): void {
    if (!this.moving || seconds <= 0) return;
    for (const axis of AXES) {
      const now = clamp(this.pushed[axis] / seconds, -FASTEST, FASTEST);
      // On a slow phone most of a flick may come after the last frame that still saw the finger.
      if (this.dragging || Math.abs(now) > Math.abs(this.speed[axis]))
        this.speed[axis] = this.speed[axis] * 0.4 + now * 0.6;
      this.pushed[axis] = 0;
    }
    if (this.dragging) return;
    if (this.glide) this.followGlide(seconds);
    else this.moveFreely(seconds);
  }

  private followGlide(seconds: number): void {
    const glide = this.glide!;
    const { maxOffset: max } = this;
    // The content may have become shorter.
    for (const axis of AXES) glide.to[axis] = Math.min(glide.to[axis], max[axis]);
    glide.passed += seconds;
    const way = glide.passed >= glide.seconds ? 1 : glide.ease(glide.passed / glide.seconds);
    this.moveTo({
      x: glide.from.x + (glide.to.x - glide.from.x) * way,
      y: glide.from.y + (glide.to.y - glide.from.y) * way,
    });
    if (glide.passed < glide.seconds || this.glide !== glide) return;
    this.glide = null;
    this.rest();
  }

  private moveFreely(seconds: number): void {
    const { offset, maxOffset: max } = this;
    let resting = true;
    for (const axis of AXES) {
      if (!this.moves(axis)) continue;
      const over = beyond(offset[axis], max[axis]);
      if (over !== 0) {
        // Back to the end, whatever speed is left.
        const left = over * Math.exp(-PULL_BACK * seconds);
        this.speed[axis] *= Math.exp(-PULL_BACK * 2 * seconds);
        offset[axis] += (Math.abs(left) < 0.5 ? 0 : left) - over + this.speed[axis] * seconds;
        if (Math.abs(beyond(offset[axis], max[axis])) > 0.5) resting = false;
        else offset[axis] = clamp(offset[axis], 0, max[axis]);
        continue;
      }
      this.speed[axis] *= FRICTION ** seconds;
      if (Math.abs(this.speed[axis]) < SLOWEST) {
        this.speed[axis] = 0;
        continue;
      }
      resting = false;
      offset[axis] += this.speed[axis] * seconds;
      if (!this.elastic) offset[axis] = clamp(offset[axis], 0, max[axis]);
    }
    this.moveTo(offset);
    if (resting) this.rest();
  }

  /** Answers whether there is still somewhere to go. */
  turn(dx: number, dy: number): boolean {
    const { offset } = this;
    this.scrollTo({ x: offset.x + (this.horizontal ? dx || dy : 0), y: offset.y + (this.vertical ? dy : 0) });
    return this.offset.x !== offset.x || this.offset.y !== offset.y;
  }
}

/** The innermost view under the mouse that can move does so. */
function turnWheel({ x, y, dx, dy }: { x: number; y: number; dx: number; dy: number }): void {
  for (let node = game.touch.hit(x, y); node; node = node.parent) {
    const view = node.get(ScrollView);
    if (view?.life.running && view.turn(dx, dy)) return;
  }
}

function clamp(value: number, low: number, high: number): number {
  return Math.max(low, Math.min(high, value));
}

/** How far an offset lies past an end: negative before the beginning. */
function beyond(offset: number, max: number): number {
  return offset < 0 ? offset : Math.max(0, offset - max);
}

export interface ScrollProps extends NodeProps {
  horizontal?: boolean;
  /** True unless the view is horizontal. */
  vertical?: boolean;
  elastic?: boolean;
  /** False lets the content show outside the view. */
  clip?: boolean;
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    /** Its first child is the content. */
    scroll: ScrollProps;
  }
}

defineTag('scroll', (node, { horizontal = false, vertical = !horizontal, elastic = true, clip = true }) => {
  node.add(ScrollView, { horizontal, vertical, elastic });
  if (clip) node.add(Mask);
});
