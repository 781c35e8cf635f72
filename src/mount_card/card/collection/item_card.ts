import { GuideData } from '../../../adventure/guide/GuideData';
import { GUIDE_KEY } from '../../../core/Enums';
import type { CardRecord } from '../../../data/player';
import type { Row_CardCfg } from '../../../data/rows/cards';
import { Label, ProgressBar, register } from '../../../engine';
import { openUI } from '../../../ui/page/opening';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { UIbase } from '../../../ui/window/UIbase';
import { showHead } from '../cardFace';
import { pieceProgress } from '../pieces';

/** A card of the collection with its pieces. */
export class item_card extends UIbase {
  static {
    register(item_card, 'item_card');
  }

  row: Row_CardCfg | undefined;

  override init(row: Row_CardCfg): void {
    const { pieces, cost } = pieceProgress(row);
    this.row = row;
    showHead(this, row);
    this.part('battle').active = row.isBattle;
    this.part('progress', ProgressBar).progress = cost ? pieces / cost : 1;
    this.part('progressTxt', Label).text = cost ? `${pieces}/${cost}` : '已满级';
    showCornerHint(this.node, row.canLevelUp || row.canStageUp);
  }

  /** Nothing for a card that is not owned. */
  cardInfo(): CardRecord | undefined {
    return this.row?.pb2;
  }

  beforeBackToPool(): void {
    this.row = undefined;
    showCornerHint(this.node, false);
  }

  showDetail(): void {
    GuideData.Instance.setDelay(GUIDE_KEY.cardFirst);
    GuideData.Instance.setDelay(GUIDE_KEY.cardJihuo);
    void openUI('UI_CardDetail', this.row);
  }
}
