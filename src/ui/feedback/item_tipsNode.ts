import { nodeBackToPool } from '../../core/pool/ObjectPool';
import { Component, Label, Layout, register, type Tween, tween } from '../../engine';
import { UI_Wait } from './UI_Wait';

/** Units a second with which a tip rises. */
const riseSpeed = 300;
/** Seconds from its appearing until it rises. */
const standing = 1.1;
/** Where a tip appears above the middle of the screen. */
export const startY = 100;

/** A floating tip: it pops up, stays for a second, rises by its own height while it fades, and returns to its pool. */
export class item_tipsNode extends Component {
  static {
    register(item_tipsNode, 'item_tipsNode');
  }

  private nowTween: Tween | undefined;
  /** The height at which a rising tip vanishes. */
  private targetY: number | undefined;
  private height = 0;
  private timeLeft = 0;

  show(text: string): void {
    const { node } = this;
    node.first(Label)!.text = text;
    // Older tips move up by its height at once.
    node.get(Layout)?.apply();
    node.setPosition(0, startY);
    node.setScale(0);
    node.opacity = 255;
    this.targetY = undefined;
    this.nowTween?.stop();
    this.nowTween = tween(node).to(0.1, { scale: 1 });
    this.timeLeft = standing;
  }

  override update(seconds: number): void {
    const { node } = this;
    if (this.targetY === undefined) {
      // Nobody reads it behind the waiting overlay.
      if (!UI_Wait.Instance?.covers) this.timeLeft -= seconds;
      if (this.timeLeft > 0) return;
      this.height = node.height;
      this.targetY = node.y + this.height;
    }
    const y = node.y + riseSpeed * seconds;
    if (y >= this.targetY) {
      this.display();
      return;
    }
    node.opacity = ((this.targetY - y) / this.height) * 255;
    node.y = y;
  }

  /** Makes room for a newer tip below. */
  moveUp(distance: number): void {
    this.node.y += distance;
    if (this.targetY !== undefined) this.targetY += distance;
  }

  /** Ends the tip at once. */
  display(): void {
    this.targetY = undefined;
    this.nowTween?.stop();
    nodeBackToPool(this.node);
  }
}
