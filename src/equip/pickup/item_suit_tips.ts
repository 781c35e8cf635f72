import type { RowOf } from '../../core/tables';
import { RichText, register } from '../../engine';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { effectLine } from '../suits/effectText';

/** One effect of a suit, green as far as it counts. */
export class item_suit_tips extends GuiWindow {
  static {
    register(item_suit_tips, 'item_suit_tips');
  }

  init(row: RowOf<'SuitCfg'>, pieces: number): void {
    this.part('info', RichText).text = effectLine(row, pieces);
  }
}
