import { COMMON_MSG } from '../../core/Enums';
import { player } from '../../data/player';
import { Label, RichText } from '../../engine';
import { GameMgr } from '../GameMgr';
import { resTips } from '../items/icons';
import { showReady } from '../kit';
import { MiddleWindow } from '../window/MiddleWindow';

const enough = '#00AB65';
const short = '#ff0000';

/** What an action costs, and what happens at either answer. */
export type CostQuestion = [
  itemKey: number,
  desc: string,
  needNum?: number,
  confirmCb?: () => void,
  cancelCb?: () => void,
  confirmText?: string,
  cancelText?: string,
];

/** Asks before an action that costs an item, and tells where to get the item when the player has too few. */
export abstract class CostDialog extends MiddleWindow {
  private itemKey = 0;
  private need = 1;
  private confirmCb: (() => void) | undefined;
  private cancelCb: (() => void) | undefined;
  /** Runs once while the dialog closes. */
  private answer: (() => void) | undefined;

  override _onLoad(): void {
    this.on(COMMON_MSG.RES_CHANGE, this.showRes);
    this.on(COMMON_MSG.DATA_CHANGE, this.showRes);
  }

  protected showQuestion(
    ...[itemKey, desc, needNum = 1, confirmCb, cancelCb, confirmText, cancelText]: CostQuestion
  ): void {
    this.itemKey = itemKey;
    this.need = needNum;
    this.confirmCb = confirmCb;
    this.cancelCb = cancelCb;
    this.answer = undefined;
    this.part('desc', RichText).text = desc;
    this.part('confirmLb', Label).text = confirmText ?? '刷新';
    this.part('cancelLb', Label).text = cancelText ?? '取消';
    this.showRes();
  }

  showRes(): void {
    const { itemKey, need } = this;
    if (!itemKey) return;
    resTips(this.part('icon'), itemKey);
    const own = player.ownNum(itemKey);
    const owned = this.part('resNumLb', Label);
    owned.text = need ? String(own) : '免费';
    owned.color = own >= need ? enough : short;
    const needed = this.part('needNumLb', Label);
    needed.text = `/${need}`;
    needed.node.active = need !== 0;
    showReady(this.part('btn_confirm'), own >= need, itemKey);
  }

  B_confirm(): void {
    const { itemKey, need } = this;
    if (GameMgr.Instance.checkItemEnough(itemKey, need, true)) this.answer = this.confirmCb;
    this.close();
  }

  B_cancel(): void {
    this.answer = this.cancelCb;
    this.close();
  }

  override _beforeClose(): void {
    const { answer } = this;
    this.answer = undefined;
    answer?.();
  }
}
