import type { Row_CardCfg } from '../../../data/rows/cards';
import { register, Sprite } from '../../../engine';
import { openUI } from '../../../ui/page/opening';
import { UIbase } from '../../../ui/window/UIbase';
import { CardsData } from '../CardsData';

/** A card, or a piece of it, that a draw can bring. */
export class item_card_probability extends UIbase {
  static {
    register(item_card_probability, 'item_card_probability');
  }

  row: Row_CardCfg | undefined;

  override init(row: Row_CardCfg, isCard: number): void {
    this.row = row;
    this.part('icon', Sprite).path = row.config.CardHead;
    this.part('border', Sprite).path = CardsData.Instance.getColorImg(row.config.Quality);
    this.part('piece').active = !isCard;
  }

  showTips(): void {
    void openUI('UI_CardTips', this.row);
  }
}
