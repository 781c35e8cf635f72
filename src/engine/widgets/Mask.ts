import { Component, register } from '../Component';
import type { Clip } from '../display/pipes';
import { defineTag } from '../jsx/element';

/** Hides everything below the node that sticks out of its rectangle, and takes touches there away. */
export class Mask extends Component {
  static {
    register(Mask, 'Mask');
  }

  private clip: Clip | null = null;

  override onEnable(): void {
    const { node } = this;
    this.clip ??= {
      pipe: 'clip',
      priority: 0,
      view: node.view,
      rect: () => ({
        x: 0 - node.anchorX * node.width,
        y: (node.anchorY - 1) * node.height,
        width: node.width,
        height: node.height,
      }),
    };
    node.view.addEffect(this.clip as never);
    node.clipsTouches = true;
  }

  override onDisable(): void {
    if (this.clip && this.node.valid) this.node.view.removeEffect(this.clip as never);
    this.node.clipsTouches = false;
  }

  override onSize(): void {
    this.node.view.redraw();
  }
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    mask: NodeProps;
  }
}

defineTag('mask', node => void node.add(Mask));
