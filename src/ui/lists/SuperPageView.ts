import { COMMON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { Component, game, type Node, register, type TouchInfo } from '../../engine';

export interface CarouselOptions {
  /** Its children form the row. */
  content: Node;
  deltaX: number;
  scrollSpeed: number;
  centerScale: number;
  minScale: number;
  circlePage: boolean;
  /** How many children show on each side while the row moves. */
  sideNum: number;
  /** Hears which child comes to the middle. */
  cb: (index: number) => void;
}

/** A finger that moves further than this turns the row instead of tapping. */
const dragDistance = 12;

/**
 * A row of children that turns like a wheel: one is in the middle, its neighbours rise and shrink the further they
 * are away. A finger moves the row; let go, it glides to the child that is nearest.
 */
export class SuperPageView extends Component {
  static {
    register(SuperPageView, 'SuperPageView');
  }

  content: Node | null = null;
  /** The last child's right neighbour is the first one. */
  circlePage = true;
  /** Between neighbours. */
  deltaX = 100;
  centerScale = 1;
  /** Scale of a child that is `deltaX` or more away from the middle. */
  minScale = 0.75;
  /** Units a second with which the row glides. */
  scrollSpeed = 500;
  sideNum = 1;
  currentIndex = 0;

  private childs: readonly Node[] = [];
  private cb: ((index: number) => void) | undefined;
  /** 1 turns the row to the right, −1 to the left. */
  private direction: 1 | -1 = 1;
  /** Way that is left to glide; 0 at rest. */
  private left = 0;
  private touching = false;
  private moved = false;

  private get aim(): Node | undefined {
    return this.childs[this.currentIndex];
  }

  init_data(options: Partial<CarouselOptions>): void {
    this.stopListening();
    Object.assign(this, options);
    this.content ??= this.node.child('content');
    this.childs = [...(this.content?.children ?? [])];
    this.touching = this.moved = false;
    this.scrollTo(0, false);
    if (this.childs.length < 2) return;
    const { content } = this;
    // Buttons in the row keep their touches to themselves, so they are heard on the way down.
    content!.capture('touch-start', this.begin, this);
    content!.capture('touch-move', this.drag, this);
    content!.capture('touch-end', this.release, this);
    content!.capture('touch-cancel', this.release, this);
    // What lies below the row is touched as well. A scroll view around it may take the finger away.
    content!.on('touch-start', touch => touch.pass(), this);
    content!.on('touch-cancel', this.release, this);
  }

  private stopListening(): void {
    for (const type of ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'] as const) {
      this.content?.uncapture(type, undefined, this);
      this.content?.off(type, undefined, this);
    }
  }

  override onDestroy(): void {
    this.stopListening();
  }

  // Turning

  /** Makes a child the current one. */
  scrollTo(index: number, animate = true): void {
    if (!this.childs[index]) return;
    this.currentIndex = index;
    if (animate) this.glide();
    else this.stand();
    this.cb?.(index);
  }

  scrollToLeft(): void {
    this.step(1);
  }

  scrollToRight(): void {
    this.step(-1);
  }

  private step(direction: 1 | -1): void {
    const count = this.childs.length;
    if (!count) return;
    this.direction = direction;
    this.showSideChild();
    this.scrollTo((this.currentIndex - direction + count) % count);
  }

  /** Starts on the way to the current child: in the present direction, or straight where the row has ends. */
  private glide(): void {
    const way = -this.aim!.x;
    const round = this.childs.length * this.deltaX;
    if (!this.circlePage && way) this.direction = way > 0 ? 1 : -1;
    const ahead = way * this.direction;
    this.left = ahead < 0 ? ahead + round : ahead;
    if (!this.left) this.arrive();
  }

  override update(seconds: number): void {
    if (this.touching || !this.left) return;
    const step = Math.min(this.left, seconds * this.scrollSpeed);
    this.left -= step;
    if (this.left > 0) this.shift(step * this.direction);
    else this.arrive();
  }

  private arrive(): void {
    this.stand();
    this.checkChildVisible(this.currentIndex);
  }

  /** All children in their places around the current one. */
  private stand(): void {
    this.left = 0;
    for (const [i, child] of this.childs.entries()) this.place(child, (i - this.currentIndex) * this.deltaX);
  }

  private shift(way: number): void {
    for (const child of this.childs) this.place(child, child.x + way);
  }

  private place(child: Node, wanted: number): void {
    const round = this.childs.length * this.deltaX;
    let x = wanted;
    if (this.circlePage && Math.abs(x) > round / 2) x -= Math.sign(x) * round;
    const far = Math.abs(x);
    child.setPosition(x, far);
    child.z = -far;
    child.setScale((1 - Math.min(far, this.deltaX) / this.deltaX) * (this.centerScale - this.minScale) + this.minScale);
  }

  // Fingers

  private begin(): void {
    this.touching = true;
    this.moved = false;
  }

  private drag(touch: TouchInfo): void {
    if (!this.touching) return;
    if (!this.moved) {
      if (Math.abs(touch.x - touch.startX) < dragDistance) return;
      this.moved = true;
      // What was touched must not take this for a tap.
      game.touch.takeOver(touch.id, this.content!);
      touch.stop();
    }
    this.showSideChild();
    const way = touch.dx / (this.content!.worldScale.x || 1);
    if (!this.atEnd(way)) this.shift(way);
  }

  private atEnd(way: number): boolean {
    if (this.circlePage) return false;
    return way < 0 ? this.childs.at(-1)!.x <= 0 : this.childs[0]!.x >= 0;
  }

  private release(): void {
    if (!this.touching) return;
    this.touching = false;
    if (!this.moved) return;
    this.moved = false;
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.PAGEVIEW_TOUCH_END);
    let nearest = 0;
    for (const [i, child] of this.childs.entries()) {
      if (Math.abs(child.x) <= Math.abs(this.childs[nearest]!.x)) nearest = i;
    }
    this.direction = this.childs[nearest]!.x >= 0 ? -1 : 1;
    this.scrollTo(nearest);
  }

  // Which children show

  showSideChild(): void {
    const shown = this.calculateIdxList(this.currentIndex, this.childs.length, this.sideNum);
    this.showOnly(shown);
  }

  /** Shows a child and its two neighbours. */
  checkChildVisible(index: number): void {
    this.showOnly(this.calculateIdxList(index, this.childs.length, 1));
  }

  showAllChild(): void {
    this.showOnly([...this.childs.keys()]);
  }

  private showOnly(indexes: readonly number[]): void {
    for (const [i, child] of this.childs.entries()) {
      const opacity = indexes.includes(i) ? 255 : 0;
      if (child.opacity !== opacity) child.opacity = opacity;
    }
  }

  /** The children around one, alternately to its left and right. */
  calculateIdxList(center: number, count: number, sides: number): number[] {
    const found = [center];
    for (let away = 1; away <= sides; away++) {
      const left = center - away < 0 ? center - away + count : center - away;
      found.push(left, (center + away) % count);
    }
    return found.filter(index => index >= 0 && index < count);
  }
}
