import { game, Node, whole } from '../../engine';

/** Makes a node as large as the screen, now and after every change, if its parent is. */
export function fillScreen(node: Node): Node {
  const { width, height } = game.visibleSize;
  node.setSize(width, height);
  node.margins = whole;
  return node;
}

export function fullScreenNode(name: string): Node {
  return fillScreen(new Node(name));
}
