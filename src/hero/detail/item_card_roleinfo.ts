import { Label, register, Sprite } from '../../engine';
import type { serverproto } from '../../net/schema';
import { itemLooks } from '../../ui/items/itemLooks';
import { UIbase } from '../../ui/window/UIbase';
import { cardRow, showStarRow } from './cardLooks';

/** The first battle card of a player, on the button that leads to all of them. */
export class item_card_roleinfo extends UIbase {
  static {
    register(item_card_roleinfo, 'item_card_roleinfo');
  }

  override async Show(card?: serverproto.CardData): Promise<void> {
    const row = cardRow(card);
    this.part('icon').active = this.part('border').active = row !== undefined;
    if (!row) return;
    this.part('icon', Sprite).path = row.config.CardHead;
    this.part('border', Sprite).path = itemLooks.getBorderUrl(row.config.Quality);
    this.part('lv', Label).text = `${row.level}级`;
    showStarRow(this.part('stars'), row.star, row.starColor);
  }
}
