import { register, tween } from '../../engine';
import { Health } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';

/** The health of a monster on the adventure field. */
export class LootDropNpcHpCtrl extends UIbase {
  static {
    register(LootDropNpcHpCtrl, 'LootDropNpcHpCtrl');
  }

  private shown = false;

  UpdateProgress(value: number, max: number): void {
    if (!this.valid) return;
    this.part('progress', Health).change(max > 0 ? value / max : 0, !this.shown);
    this.shown = true;
  }

  /** The bar is seen to run empty before it goes. */
  fadeOut(): void {
    tween(this.node).delay(0.25).to(0.15, { opacity: 0 });
  }
}
