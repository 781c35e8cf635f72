import { ProgressBar, register, stopTweens, tween } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';

/** The health of a monster on the adventure field. What a hit takes stays pale for a moment and then runs out. */
export class LootDropNpcHpCtrl extends UIbase {
  static {
    register(LootDropNpcHpCtrl, 'LootDropNpcHpCtrl');
  }

  private shown = false;

  UpdateProgress(value: number, max: number): void {
    if (!this.valid) return;
    const progress = max > 0 ? value / max : 0;
    this.part('progress', ProgressBar).progress = progress;
    const lost = this.part('lost', ProgressBar);
    stopTweens(lost);
    if (this.shown) tween(lost).delay(0.1).to(0.2, { progress }, 'quadIn');
    else lost.progress = progress;
    this.shown = true;
  }

  /** The bar is seen to run empty before it goes. */
  fadeOut(): void {
    tween(this.node).delay(0.25).to(0.15, { opacity: 0 });
  }
}
