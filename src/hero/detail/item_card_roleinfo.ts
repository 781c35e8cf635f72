import { register } from '../../engine';
import { showHead } from '../../mount_card/card/cardFace';
import type { serverproto } from '../../net/schema';
import { UIbase } from '../../ui/window/UIbase';
import { cardRow } from './cardLooks';

/** The first battle card of a player, on the button that leads to all of them. */
export class item_card_roleinfo extends UIbase {
  static {
    register(item_card_roleinfo, 'item_card_roleinfo');
  }

  override async Show(card?: serverproto.CardData): Promise<void> {
    const row = cardRow(card);
    this.part('icon').active = this.part('border').active = row !== undefined;
    if (row) showHead(this, row);
  }
}
