import { type Clips, type Node, type Point, type Skeleton, stopTweens, tween } from '../../engine';

/** Places, order and movements of nodes. "World" is the whole screen, its origin is the lower left corner. */

const order = new WeakMap<Node, number>();

/** Stores a node's place among its siblings, for the next call of `zIndex`. */
export function setZindex(node: Node, z: number): void {
  order.set(node, z);
}

/** Puts the siblings in the order of their stored places; those without one count as 0. */
export function zIndex(node: Node, z: number): void {
  setZindex(node, z);
  const siblings = [...(node.parent?.children ?? [])];
  siblings.sort((a, b) => (order.get(a) ?? 0) - (order.get(b) ?? 0));
  for (const [index, sibling] of siblings.entries()) sibling.siblingIndex = index;
}

/** Where a point of the node's own space (its origin by default) lies in the world. */
export function getWorldPos2D(node: Node, point: Point = { x: 0, y: 0 }): Point {
  return node.toWorld(point.x, point.y);
}

/** Where a point of the world lies in the node's own space. */
export function getLocalPos2D(node: Node, worldPoint: Point): Point {
  return node.toLocal(worldPoint.x, worldPoint.y);
}

/** Moves the node to another parent; on the screen it stays where it is. */
export function changeParentKeepPos2D(node: Node, parent: Node): void {
  const { x, y } = node.worldPosition;
  parent.addChild(node);
  node.setWorldPosition(x, y);
}

/** The way from the node to a point of the world. */
export function getLocalPos3D(node: Node, worldPoint: Point): Point {
  const { x, y } = node.worldPosition;
  return { x: worldPoint.x - x, y: worldPoint.y - y };
}

export function nodeDistance(a: Node, b: Node): number {
  const way = getLocalPos3D(a, b.worldPosition);
  return Math.hypot(way.x, way.y);
}

/** Lets the node's components be disabled and enabled again. */
export function reActive(node: Node): void {
  node.active = false;
  node.active = true;
}

/** The first node of that name below the root; what lies below a child comes before the child itself. */
export function searchNode(name: string, root: Node): Node | null {
  for (const child of root.children) {
    const found = searchNode(name, child) ?? (child.name === name ? child : null);
    if (found) return found;
  }
  return null;
}

/** Plays a clip once and waits for a moment that it marks, or for its end. */
export function playAniWithCallback(clips: Clips, name: string, moment: string): Promise<void> {
  return new Promise(resolve => {
    const finish = () => {
      clips.events.off('event', hear);
      resolve();
    };
    const hear = (heard: string) => {
      if (heard === moment) finish();
    };
    clips.events.on('event', hear);
    void clips.playOnce(name).then(finish);
  });
}

/** Lets a figure move faster with the battle, but not as fast as the battle itself. */
export function setSpineTimeScale(skeleton: Skeleton, speed: number): void {
  skeleton.timeScale = Math.sqrt(speed);
}

/** Lets a node wobble and hop again and again, to draw attention to it. */
export function runAction1(node: Node, scale = 1): void {
  stopTweens(node);
  const flat = { scaleX: scale, scaleY: scale };
  tween(node).forever(cycle =>
    cycle
      .delay(0.5)
      .to(0.1, { angle: 3 })
      .to(0.1, { angle: -6 })
      .to(0.1, { angle: 0 })
      .to(0.1, { ...flat, scaleY: 1.05 * scale })
      .by(0.15, { y: 10 }, 'circOut')
      .by(0.15, { y: -10 }, 'circIn')
      .to(0.1, { ...flat, scaleY: 0.95 * scale })
      .to(0.1, flat),
  );
}
