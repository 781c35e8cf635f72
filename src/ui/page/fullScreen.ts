import { game, Node, whole } from '../../engine';

/** Gives a node that will stand in one as large as the screen that size, now and after every change. */
export function fillScreen(node: Node): Node {
  const { width, height } = game.visibleSize;
  node.setSize(width, height);
  node.margins = whole;
  return node;
}

export function fullScreenNode(name: string): Node {
  return fillScreen(new Node(name));
}
