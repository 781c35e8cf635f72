import type { Node, Rect } from '../../engine';

/**
 * Leaves out what nobody can see: the parts of a page that lie wholly under the panel of a page above.
 * Gives back what it took and nothing else, so that parts which a window made transparent itself stay so.
 */
export class Cover {
  /** Parts left out now, with the opacity that they had. */
  private readonly hidden = new Map<Node, number>();

  /** `root` holds the parts; the rectangles are in world coordinates. */
  by(root: Node | null, rects: readonly Rect[]): void {
    const covered = new Set(rects.length ? root?.children.filter(part => rects.some(rect => holds(rect, part))) : []);
    for (const [part, opacity] of this.hidden) {
      if (covered.has(part)) continue;
      this.hidden.delete(part);
      if (part.opacity === 0) part.opacity = opacity;
    }
    for (const part of covered) {
      if (this.hidden.has(part) || part.opacity === 0) continue;
      this.hidden.set(part, part.opacity);
      part.opacity = 0;
    }
  }
}

/** Parts without a size of their own may stick out anywhere. */
function holds(rect: Rect, part: Node): boolean {
  if (part.width <= 0 || part.height <= 0) return false;
  const own = part.worldRect();
  return (
    own.x >= rect.x &&
    own.y >= rect.y &&
    own.x + own.width <= rect.x + rect.width &&
    own.y + own.height <= rect.y + rect.height
  );
}
