import type { RowOf } from '../../core/tables';
import { Label, register } from '../../engine';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { effectLine } from '../suits/effectText';

/** One effect of a suit, green when enough pieces are worn. */
export class item_suit_tips extends GuiWindow {
  static {
    register(item_suit_tips, 'item_suit_tips');
  }

  init(row: RowOf<'SuitCfg'>, pieces: number): void {
    const info = this.part('info', Label);
    info.text = effectLine(row);
    info.color = row.config.SuitNum <= pieces ? '#00ab65' : '#6C6C6C';
  }
}
