import { apply, invert, type Matrix } from './geometry';
import { reportError } from './log';
import type { Node, TouchEventName } from './Node';

/** One finger from its first contact to its last. Coordinates are in the world: origin lower left, y up. */
export interface TouchInfo {
  readonly id: number;
  readonly x: number;
  readonly y: number;
  readonly startX: number;
  readonly startY: number;
  /** Way since the last event. */
  readonly dx: number;
  readonly dy: number;
  /** The touched node, the same during the whole touch. */
  readonly target: Node;
  /** One object for all nodes that have this finger, see `pass`. */
  readonly finger: object;
  /** No node further up hears this event. */
  stop(): void;
  /** Called at the start: the node below the touched one gets the touch as well. */
  pass(): void;
}

/** Hears every touch before any node does and swallows nothing. */
export type TouchObserver = (
  type: TouchEventName,
  touch: { id: number; x: number; y: number },
  target: Node | null,
) => void;

class Touch implements TouchInfo {
  x: number;
  y: number;
  dx = 0;
  dy = 0;
  stopped = false;
  /** The node that stopped the last event on its way up. */
  stopper: Node | undefined;
  passed = false;
  /** The node with its ancestors as they were at the start: those that heard the beginning hear the end. */
  readonly path: readonly Node[];
  private readonly home: Matrix;

  constructor(
    readonly id: number,
    readonly startX: number,
    readonly startY: number,
    readonly target: Node,
    readonly finger: object = {},
    private readonly canTap = true,
  ) {
    this.x = startX;
    this.y = startY;
    this.home = target.worldMatrix();
    const path: Node[] = [];
    for (let node: Node | null = target; node; node = node.parent) path.push(node);
    this.path = path;
  }

  /**
   * Whether the finger may tap and is on its node, as it lies now or as it lay at the start: a pressed button shrinks.
   */
  isTap(): boolean {
    const { target, x, y } = this;
    return (
      this.canTap &&
      target.activeInHierarchy &&
      [this.home, target.worldMatrix()].some(matrix => covers(target, matrix, x, y, SLACK))
    );
  }

  moveTo(x: number, y: number): void {
    this.dx = x - this.x;
    this.dy = y - this.y;
    this.x = x;
    this.y = y;
  }

  stop(): void {
    this.stopped = true;
  }

  pass(): void {
    this.passed = true;
  }
}

/** The least width and height in which a control answers, in design units. */
export const FINGER = 88;

/** How far a finger may slide off its node, in design units, and still mean it. */
const SLACK = 20;

/** Small controls answer in all the room that a finger needs. */
function covers(node: Node, matrix: Matrix, x: number, y: number, slack = 0, least = node.fingerRoom): boolean {
  const { x: px, y: py } = apply(invert(matrix), x, y);
  const { x: left, y: bottom, width, height } = node.rect;
  const isWithin = (way: number, side: number) => Math.abs(way - side / 2) <= Math.max(side, least) / 2 + slack;
  return isWithin(px - left, width) && isWithin(py - bottom, height);
}

/**
 * Finds out which node a finger is on and tells it. A touch belongs to the topmost listening node under it
 * until the finger leaves the glass; its ancestors hear it first in the capture phase and afterwards on the way up.
 * A finger lifted beside its node ends in a cancel: the player thought better of it.
 */
export class TouchDispatcher {
  private readonly touches = new Map<number, Touch[]>();
  private readonly observers = new Set<TouchObserver>();
  /** Asked at the start of a touch and at its end. Where it answers no, the finger may drag, but no tap comes of it. */
  canTap: (x: number, y: number, target: Node) => boolean = () => true;

  constructor(private readonly top: () => Node) {}

  observe(observer: TouchObserver): () => void {
    this.observers.add(observer);
    return () => this.observers.delete(observer);
  }

  start(id: number, x: number, y: number): void {
    if (this.touches.has(id)) this.cancel(id);
    const claimed: Touch[] = [];
    const under = this.candidates(x, y);
    this.notify('touch-start', id, x, y, under[0] ?? null);
    const canTap = under[0] ? this.canTap(x, y, under[0]) : true;
    for (const node of under) {
      // A node that keeps a passed touch from its ancestors keeps it from what lies below the node, too.
      if (claimed.some(touch => touch.stopper === node)) break;
      // An ancestor of a node that already has the touch hears it on the way up.
      if (!node.activeInHierarchy || claimed.some(touch => touch.target.isInside(node))) continue;
      const touch = new Touch(id, x, y, node, claimed, canTap);
      claimed.push(touch);
      this.touches.set(id, claimed);
      this.send('touch-start', touch);
      if (!touch.passed) break;
    }
  }

  move(id: number, x: number, y: number): void {
    const claimed = this.touches.get(id);
    this.notify('touch-move', id, x, y, claimed?.[0]?.target ?? null);
    for (const touch of claimed ?? []) {
      // Something else took the finger over.
      if (this.touches.get(id) !== claimed) return;
      touch.moveTo(x, y);
      this.send('touch-move', touch);
    }
  }

  end(id: number, x: number, y: number): void {
    this.finish('touch-end', id, x, y);
  }

  cancel(id: number): void {
    const touch = this.touches.get(id)?.[0];
    if (touch) this.finish('touch-cancel', id, touch.x, touch.y);
  }

  /** Takes the finger away from its nodes: a scroll view does so when a tap turns into a drag. */
  takeOver(id: number, by: Node): void {
    const former = this.touches.get(id);
    if (!former?.[0]) return;
    const { startX, startY, x, y } = former[0];
    const taken = new Touch(id, startX, startY, by);
    taken.moveTo(x, y);
    this.touches.set(id, [taken]);
    for (const touch of former) {
      this.send(
        'touch-cancel',
        touch,
        touch.path.filter(node => !taken.path.includes(node)),
      );
    }
  }

  /** All fingers leave, for example when the game is hidden. */
  cancelAll(): void {
    for (const id of [...this.touches.keys()]) this.cancel(id);
  }

  /** Topmost node under a point that hears touches, as a finger would find it. */
  hit(x: number, y: number): Node | null {
    return this.candidates(x, y)[0] ?? null;
  }

  private finish(type: 'touch-end' | 'touch-cancel', id: number, x: number, y: number): void {
    const claimed = this.touches.get(id) ?? [];
    const [first] = claimed;
    const canTap = type === 'touch-end' && first !== undefined && this.canTap(x, y, first.target);
    this.touches.delete(id);
    this.notify(type, id, x, y, first?.target ?? null);
    for (const touch of claimed) {
      touch.moveTo(x, y);
      this.send(canTap && touch.isTap() ? 'touch-end' : 'touch-cancel', touch);
    }
  }

  private notify(type: TouchEventName, id: number, x: number, y: number, target: Node | null): void {
    for (const observer of [...this.observers]) {
      try {
        observer(type, { id, x, y }, target);
      } catch (error) {
        reportError('touch observer', error);
      }
    }
  }

  private send(type: TouchEventName, touch: Touch, path = touch.path): void {
    touch.stopped = false;
    touch.stopper = undefined;
    try {
      for (let i = path.length - 1; i >= 0 && !touch.stopped; i--) path[i]!.deliver(type, touch, 'capture');
      for (let i = 0; i < path.length && !touch.stopped; i++) {
        path[i]!.deliver(type, touch, 'bubble');
        if (touch.stopped) touch.stopper = path[i];
      }
    } catch (error) {
      reportError(`${type} on "${touch.target.name}"`, error);
    }
  }

  /** Listening nodes under the point, topmost first. A small control beside it comes first where no other one is. */
  private candidates(x: number, y: number): Node[] {
    const found: Node[] = [];
    const beside: Node[] = [];
    collect(this.top(), x, y, found, beside);
    const distance = (node: Node) => {
      const { x: left, y: bottom, width, height } = node.rect;
      const middle = apply(node.worldMatrix(), left + width / 2, bottom + height / 2);
      return Math.hypot(middle.x - x, middle.y - y);
    };
    const meant = beside.sort((a, b) => distance(a) - distance(b))[0];
    const [hit] = found;
    if (meant && !(hit?.fingerRoom && !meant.isInside(hit))) found.unshift(meant);
    return found;
  }
}

/** `beside` gets the small controls near the point that lie above everything under it. */
function collect(node: Node, x: number, y: number, found: Node[], beside: Node[]): void {
  if (!node.activeInHierarchy) return;
  const listens = node.listensToTouches();
  if (listens || node.clipsTouches) {
    const inside = covers(node, node.worldMatrix(), x, y, 0, 0);
    if (node.clipsTouches && !inside) return;
    collectChildren(node, x, y, found, beside);
    if (listens && inside) found.push(node);
    else if (listens && !found.length && covers(node, node.worldMatrix(), x, y)) beside.push(node);
    return;
  }
  collectChildren(node, x, y, found, beside);
}

function collectChildren(node: Node, x: number, y: number, found: Node[], beside: Node[]): void {
  const order = node.drawOrder();
  for (let i = order.length - 1; i >= 0; i--) collect(order[i]!, x, y, found, beside);
}
