import { G_LootDropAdventureMgr } from '../../adventure/field/LootDropAdventureMgr';
import { type Easing, type Node, type Point, tween } from '../../engine';

/** The cubic Bézier curve of four values at `t` from 0 to 1. */
function bezier(start: number, first: number, second: number, end: number, t: number): number {
  const rest = 1 - t;
  return rest * rest * (rest * start + 3 * t * first) + t * t * (3 * rest * second + t * end);
}

const adventureSpeed = () => G_LootDropAdventureMgr.__speed__;

/**
 * Flights along arcs. They speed up with the idle adventure, and end without calling back when their node is destroyed
 * or its tweens are stopped.
 */
export class EffectMgr {
  static readonly Instance = new EffectMgr();

  /** Lets a node jump to a point of the world; `height` draws the arc upwards. */
  jumpTo(
    node: Node | null | undefined,
    worldTarget: Point,
    duration: number,
    height: number,
    done?: () => void,
    easing: Easing = 'smooth',
  ): void {
    if (!node?.valid) return;
    const { x, y } = node;
    const end = node.parent?.toLocal(worldTarget.x, worldTarget.y) ?? worldTarget;
    const place = (t: number) => node.setPosition(x + (end.x - x) * t, y + bezier(0, height, height, end.y - y, t));
    tween(node)
      .run(duration / adventureSpeed(), 0, 1, place, easing)
      .call(() => done?.());
  }

  /**
   * Lets a node fly to a point of its parent, bulging to the left of its way by two control heights: `c1` and `c2`,
   * or, where these are 0, `k1` and `k2` tenths of the distance. The delay is in real seconds.
   */
  bezierTo(
    node: Node,
    target: Point,
    duration: number,
    done?: () => void,
    c1 = 0,
    c2 = 0,
    k1 = 1,
    k2 = 1,
    delay = 0,
    easing: Easing = 'smooth',
  ): void {
    const { x, y } = node;
    const dx = target.x - x;
    const dy = target.y - y;
    const distance = Math.hypot(dx, dy);
    const angle = Math.atan2(dy, dx);
    const first = c1 || (k1 * distance) / 10;
    const second = c2 || (k2 * distance) / 10;
    const place = (t: number) => {
      const aside = bezier(0, first, second, 0, t);
      node.setPosition(x + dx * t - aside * Math.sin(angle), y + dy * t + aside * Math.cos(angle));
    };
    tween(node)
      .delay(delay)
      .run(duration / adventureSpeed(), 0, 1, place, easing)
      .call(() => done?.());
  }
}
