import { TableHelper } from '../../../core/TableHelper';
import type { Row_CardCfg } from '../../../data/rows/cards';
import { Label, register } from '../../../engine';
import { RoleData } from '../../../hero/RoleData';
import { showTips } from '../../../ui/feedback/tips';
import { openUI } from '../../../ui/page/opening';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { UIbase } from '../../../ui/window/UIbase';
import { CardsData } from '../CardsData';
import { showPicture, showRank } from '../cardFace';

/** A slot of the lineup. Its `CallBack` hears taps while it is open and empty. */
export class item_battle_card extends UIbase {
  static {
    register(item_battle_card, 'item_battle_card');
  }

  index = 0;
  row: Row_CardCfg | undefined;
  unlockLevel = 0;

  private get locked(): boolean {
    return RoleData.Instance.rolebase.baseLevel < this.unlockLevel;
  }

  override init(index: number): void {
    const cards = CardsData.Instance;
    const row = TableHelper.getTableRow('CardCfg', cards.nowLineUp[index]);
    this.index = index;
    this.row = row?.pb2 && row;
    this.unlockLevel = Number(cards.unlockGlobalCfg[index] ?? 0);
    this.part('lock').active = this.locked;
    this.part('lockLbl', Label).text = `${this.unlockLevel}级解锁`;
    this.part('empty').active = !this.row && !this.locked;
    this.part('battle').active = this.row !== undefined;
    if (this.row) {
      showPicture(this, this.row, 'pic');
      showRank(this, this.row);
    }
    this.showRedPoint();
  }

  showRedPoint(): void {
    const cards = CardsData.Instance;
    const id = this.row?.config.Id;
    const waits = id
      ? cards.canCardLvUp(id) || cards.canCardStageUp(id)
      : !this.locked && (cards.haveCardIdle() || cards.onceRed);
    showCornerHint(this.node, waits);
  }

  override onClickBtn(): void {
    CardsData.Instance.onceRed = false;
    this.showRedPoint();
    playSound(Effect_Enum.click);
    if (this.locked) {
      void showTips('FunUnlock_Tips03', {
        0: RoleData.Instance.rolebase.baseLevel,
        1: this.unlockLevel,
      });
    } else if (this.row) {
      void openUI('UI_CardDetail', this.row);
    } else {
      this.CallBack();
    }
  }
}
