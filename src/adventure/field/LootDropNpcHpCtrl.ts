import { ProgressBar, register } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';

/** The health of a monster on the adventure field. */
export class LootDropNpcHpCtrl extends UIbase {
  static {
    register(LootDropNpcHpCtrl, 'LootDropNpcHpCtrl');
  }

  UpdateProgress(value: number, max: number): void {
    if (this.valid) this.part('progress', ProgressBar).progress = max > 0 ? value / max : 0;
  }
}
