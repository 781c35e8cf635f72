import { Component, game, register, ScrollView } from '../../engine';

/** Keeps a panel as high as the screen allows. */
export class ScreenHeight extends Component {
  static {
    register(ScreenHeight, 'ScreenHeight');
  }

  /** Room above and below together. */
  less = 0;
  maxHeight = 0;

  override onLoad(): void {
    game.events.on('resize', this.fit, this);
    this.fit();
  }

  override onDestroy(): void {
    game.events.offTarget(this);
  }

  fit(): void {
    this.node.height = Math.min(this.maxHeight, game.visibleSize.height - this.less);
  }
}

/** Keeps a scroll view as high as what it holds, up to a limit. */
export class ContentHeight extends Component {
  static {
    register(ContentHeight, 'ContentHeight');
  }

  maxHeight = 0;

  override onLoad(): void {
    const content = this.node.get(ScrollView)?.content;
    content?.on('size', this.fit, this);
    this.fit();
  }

  private fit(): void {
    this.node.height = Math.min(this.maxHeight, this.node.get(ScrollView)?.content?.height ?? 0);
  }
}

/**
 * Makes a window smaller when it is higher than the screen. Windows also grow when they open, so this only keeps them
 * from growing too far.
 */
export class WithinScreen extends Component {
  static {
    register(WithinScreen, 'WithinScreen');
  }

  /** What sticks out of the node above and below, together. */
  beyond = 0;
  private limit = 1;

  override lateUpdate(): void {
    const { node } = this;
    const limit = Math.min(1, game.visibleSize.height / (node.height + this.beyond));
    // It stands at the former limit: the screen or the content may leave it more room now.
    const held = this.limit < 1 && node.scaleX === this.limit;
    if (node.scaleX > limit || held) node.setScale(limit);
    this.limit = limit;
  }
}
