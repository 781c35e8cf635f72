import { SMALL_PREFEB } from '../../../core/Enums';
import { nodeChildrenBackToPool } from '../../../core/pool/ObjectPool';
import { Label, register, ScrollView } from '../../../engine';
import { fillCells } from '../../../ui/items/cells';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { CardsData } from '../CardsData';
import { item_card_probability_quality } from './item_card_probability_quality';

/** The odds of the card pool, level by level. */
export class UI_CardProbability extends MiddleWindow {
  static {
    register(UI_CardProbability, 'UI_CardProbability');
  }

  nowLv = 1;

  override init(level = CardsData.Instance.roleCardInfo?.summonLevel ?? 1): void {
    const cards = CardsData.Instance;
    this.nowLv = level;
    this.part('title', Label).text = `${level}级卡池概率一览`;
    this.part('poolLv', Label).text = `${level}级卡池`;
    this.part('btn_prev').active = level > 1;
    this.part('btn_next').active = level < cards.CardProMaxLv;
    const layout = SMALL_PREFEB.item_card_probability_quality;
    void fillCells(this.part('list'), layout, item_card_probability_quality, cards.getCardPro(level), (block, row) =>
      block.init(row),
    );
  }

  override OnDisable(): void {
    nodeChildrenBackToPool(this.part('list'));
  }

  B_prev(): void {
    this.turnTo(this.nowLv - 1);
  }

  B_next(): void {
    this.turnTo(this.nowLv + 1);
  }

  private turnTo(level: number): void {
    if (level < 1 || level > CardsData.Instance.CardProMaxLv) return;
    this.init(level);
    this.part('scView', ScrollView).scrollToTop();
  }
}
