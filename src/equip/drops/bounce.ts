import { EffectMgr } from '../../battle/view/EffectMgr';
import type { Easing, Node, Point } from '../../engine';

/** How far and how high each hop goes, compared with the first. */
const shares = [1, 1 / 4, 1 / 10];

/** The width of all hops together, compared with the first. */
export const bounceReach = shares.reduce((sum, share) => sum + share);

/** A throw in world space that hops on twice after it has landed. */
export interface Throw {
  from: Point;
  /** To the first landing. */
  dx: number;
  dy: number;
  height: number;
  /** Seconds of the three hops. */
  times: readonly [number, number, number];
  /** Of the first hop. */
  easing?: Easing;
}

/** Throws a node, which keeps to its parent when that moves. `done` is not called for one whose tweens were stopped. */
export function bounce(node: Node, { from, dx, dy, height, times, easing }: Throw, done?: () => void): void {
  node.setWorldPosition(from.x, from.y);
  const hop = (index: number) => {
    const share = shares[index];
    if (share === undefined) return done?.();
    const { x, y } = node.worldPosition;
    const to = { x: x + dx * share, y: index ? y : y + dy };
    const next = () => hop(index + 1);
    EffectMgr.Instance.jumpTo(node, to, times[index]!, height * share, next, index ? undefined : easing);
  };
  hop(0);
}
