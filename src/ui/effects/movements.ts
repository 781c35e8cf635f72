import { type Easing, type Node, type Point, type Tween, tween } from '../../engine';

/** Seconds between the rewards of a row. */
const gap = 0.06;

/**
 * Nodes of a row spring up one after the other, as rewards do, or fall into their places `from` a larger scale.
 * Resolves when the last one is in place.
 */
export async function appear(nodes: readonly Node[], from = 0): Promise<void> {
  const moves = nodes.map((node, i) => {
    const { scaleX, scaleY } = node;
    node.setScale(0);
    return tween(node)
      .delay(i * gap)
      .set({ scale: from })
      .to(0.28, { scaleX, scaleY }, 'backOut').done;
  });
  await Promise.all(moves);
}

/** A node flies in a bow to a place in the world, such as the counter that it belongs to. */
export function flyTo(node: Node, world: Point, seconds = 0.5, ease: Easing = 'circIn'): Tween<Node> {
  const end = node.parent?.toLocal(world.x, world.y) ?? world;
  const bow = (end.x - node.x) * 0.25;
  const first = { x: node.x - bow, y: node.y + (end.y - node.y) * 0.3 };
  const second = { x: end.x - bow, y: node.y + (end.y - node.y) * 0.7 };
  return tween(node).curve(seconds, first, second, end, ease);
}

/** A label counts to a number. `format` writes each step. */
export function rollNumber<T extends { text: string }>(
  label: T,
  from: number,
  to: number,
  seconds = 0.6,
  format: (value: number) => string = String,
): Tween<T> {
  return tween(label).run(
    seconds,
    from,
    to,
    value => {
      label.text = format(Math.round(value));
    },
    'cubicOut',
  );
}
