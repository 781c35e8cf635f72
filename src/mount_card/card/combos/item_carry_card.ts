import type { Row_CardCfg } from '../../../data/rows/cards';
import { register } from '../../../engine';
import { openUI } from '../../../ui/page/opening';
import { UIbase } from '../../../ui/window/UIbase';
import { showHead } from '../cardFace';

/** One of the cards of a combo. */
export class item_carry_card extends UIbase {
  static {
    register(item_carry_card, 'item_carry_card');
  }

  row: Row_CardCfg | undefined;

  override init(row: Row_CardCfg): void {
    this.row = row;
    showHead(this, row);
  }

  showDetail(): void {
    void openUI('UI_CardDetail', this.row);
  }
}
