import { UI_MSG } from '../../core/Enums';
import type { Row_CardCfg } from '../../data/rows/cards';
import { Button, register } from '../../engine';
import { showPicture, showRank } from '../../mount_card/card/cardFace';
import type { serverproto } from '../../net/schema';
import { UIbase } from '../../ui/window/UIbase';
import { cardRow } from './cardLooks';

/** A slot of another player's card lineup. */
export class item_battle_card_roleinfo extends UIbase {
  static {
    register(item_battle_card_roleinfo, 'item_battle_card_roleinfo');
  }

  index = 0;
  row: Row_CardCfg | undefined;

  override InitUI(): void {
    this.bindTouchEndByBtn(this.node.get(Button)!, this.choose);
  }

  override init(index: number, card?: serverproto.CardData): void {
    const row = cardRow(card);
    this.index = index;
    this.row = row;
    this.part('empty').active = !row;
    this.part('battle').active = row !== undefined;
    if (!row) return;
    showPicture(this, row, 'pic');
    showRank(this, row);
  }

  choose(): void {
    if (!this.row) return;
    this.emit(UI_MSG.ROLECARD_CHANGECARD, this.row);
    this.emit(UI_MSG.ROLECARD_SELECTCARD, this.index);
  }
}
