import { SMALL_PREFEB } from '../../../core/Enums';
import type { Row_CardProCfg } from '../../../data/rows/cards';
import { Label, register } from '../../../engine';
import { fillCells } from '../../../ui/items/cells';
import { UIbase } from '../../../ui/window/UIbase';
import { item_card_probability } from './item_card_probability';

/** One kind of draw: its chance, and the cards that it can bring. */
export class item_card_probability_quality extends UIbase {
  static {
    register(item_card_probability_quality, 'item_card_probability_quality');
  }

  override async init({ config, weight, cardList }: Row_CardProCfg): Promise<void> {
    const percent = Number((100 * weight).toFixed(2));
    Object.assign(this.part('title', Label), { text: `${config.Desc}:${percent}%`, color: config.StrColor });
    const cards = cardList.flatMap(card => card ?? []);
    await fillCells(this.part('list'), SMALL_PREFEB.item_card_probability, item_card_probability, cards, (cell, card) =>
      cell.init(card, config.IsCard),
    );
  }
}
