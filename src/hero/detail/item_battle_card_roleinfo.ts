import { UI_MSG } from '../../core/Enums';
import type { Row_CardCfg } from '../../data/rows/cards';
import { Button, Label, register, Sprite } from '../../engine';
import type { serverproto } from '../../net/schema';
import { itemLooks } from '../../ui/items/itemLooks';
import { UIbase } from '../../ui/window/UIbase';
import { cardRow, showStarRow } from './cardLooks';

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
    this.part('pic', Sprite).path = row.config.CardImg;
    this.part('border', Sprite).path = itemLooks.getBorderUrl(row.config.Quality);
    this.part('lv', Label).text = `${row.level}级`;
    showStarRow(this.part('stars'), row.star, row.starColor);
  }

  choose(): void {
    if (!this.row) return;
    this.emit(UI_MSG.ROLECARD_CHANGECARD, this.row);
    this.emit(UI_MSG.ROLECARD_SELECTCARD, this.index);
  }
}
