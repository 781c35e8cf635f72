import { reportError } from './log';
import type { Node } from './Node';

/** Places and sizes the children of its node. */
export interface Arranger {
  arrange(): void;
}

/** Distances to the parent's edges; two opposite ones stretch the node. `x` and `y` keep it off the middle. */
export interface Margins {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
  x?: number;
  y?: number;
}

/** The margins of what is as large as its parent. */
export const whole: Readonly<Margins> = { left: 0, right: 0, top: 0, bottom: 0 };

/** Layouts that never come to rest are stopped after this many rounds. */
const MOST_ROUNDS = 40;

const waiting = new Set<Node>();
let settling = false;

/** The node's children have to find their places again, at the latest before the next picture. */
export function arrangeLater(node: Node): void {
  waiting.add(node);
}

/** Gives everything that waits its place now, so that sizes and positions can be read. */
export function arrangeNow(): void {
  if (settling) return;
  settling = true;
  try {
    for (let round = 0; waiting.size; round++) {
      if (round === MOST_ROUNDS) {
        reportError(`Layouts push each other around without end: ${[...waiting].map(n => `"${n.name}"`).join(', ')}`);
        waiting.clear();
        return;
      }
      const nodes = [...waiting].filter(node => node.valid);
      waiting.clear();
      // Inner ones first: the outer ones need their sizes.
      const depths = new Map(nodes.map(node => [node, depth(node)]));
      for (const node of nodes.sort((a, b) => depths.get(b)! - depths.get(a)!)) {
        if (!node.valid) continue;
        // What inner ones have asked for in this round is done now.
        waiting.delete(node);
        try {
          node.arranger?.arrange();
        } catch (error) {
          reportError(`layout of "${node.name}"`, error);
        }
        for (const child of node.children) if (child.margins) place(child, node, child.margins);
      }
    }
  } finally {
    settling = false;
  }
}

function depth(node: Node): number {
  let count = 0;
  for (let at = node.parent; at; at = at.parent) count++;
  return count;
}

function place(child: Node, parent: Node, { left, right, top, bottom, x, y }: Margins): void {
  const width = left !== undefined && right !== undefined ? parent.width - left - right : child.width;
  const height = top !== undefined && bottom !== undefined ? parent.height - top - bottom : child.height;
  child.setSize(Math.max(0, width), Math.max(0, height), parent);
  const rect = parent.rect;
  const across = along(rect.x, parent.width, left, right, x, child.width, child.anchorX);
  const up = along(rect.y, parent.height, bottom, top, y, child.height, child.anchorY);
  child.setPosition(across ?? child.x, up ?? child.y);
}

/** The anchor's place on one axis; undefined when no margin speaks of it. */
function along(
  start: number,
  length: number,
  near: number | undefined,
  far: number | undefined,
  middle: number | undefined,
  size: number,
  anchor: number,
): number | undefined {
  if (near !== undefined) return start + near + anchor * size;
  if (far !== undefined) return start + length - far - (1 - anchor) * size;
  if (middle !== undefined) return start + length / 2 + middle + (anchor - 0.5) * size;
  return undefined;
}
