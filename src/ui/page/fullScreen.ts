import { Component, game, Node, register } from '../../engine';

/** Keeps its node as large as the visible screen. */
export class FullScreen extends Component {
  static {
    register(FullScreen, 'FullScreen');
  }

  override onLoad(): void {
    this.fit();
    game.events.on('resize', this.fit, this);
  }

  override onDestroy(): void {
    game.events.offTarget(this);
  }

  private fit(): void {
    const { width, height } = game.visibleSize;
    this.node.setSize(width, height);
  }
}

/** Gives the node the size of the screen, now and after every change. */
export function fillScreen(node: Node): Node {
  const { width, height } = game.visibleSize;
  node.setSize(width, height);
  node.need(FullScreen);
  return node;
}

export function fullScreenNode(name: string): Node {
  return fillScreen(new Node(name));
}
