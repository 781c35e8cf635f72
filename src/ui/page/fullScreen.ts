import { game, Node } from '../../engine';

/** Gives a node that will stand in one as large as the screen that size, now and after every change. */
export function fillScreen(node: Node): Node {
  const { width, height } = game.visibleSize;
  node.setSize(width, height);
  node.margins = { left: 0, right: 0, top: 0, bottom: 0 };
  return node;
}

export function fullScreenNode(name: string): Node {
  return fillScreen(new Node(name));
}
