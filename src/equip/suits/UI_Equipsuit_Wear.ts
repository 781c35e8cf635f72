import { checkBoxType, EQUIP_MSG } from '../../core/Enums';
import { Label, register, Sprite } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { suitBadge } from '../../ui/items/equipRows';
import { showReady } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { EquipData } from '../EquipData';
import { item_suit } from './item_suit';
import { item_suit_desc } from './item_suit_desc';

/** The suit cabinet: one suit at a time, with its pieces and effects to activate, to wear or to take off. */
export class UI_Equipsuit_Wear extends MiddleWindow {
  static {
    register(UI_Equipsuit_Wear, 'UI_Equipsuit_Wear');
  }

  /** The place of the suit on show among all suits. */
  private index = 0;

  override _onLoad(): void {
    this.on(EQUIP_MSG.SUIT_CHANGE, () => this.init(this.index));
    this.on(EQUIP_MSG.START, () => this.init(this.index));
    this.bindTouchEnd('btn_prev', () => this.init(this.index - 1));
    this.bindTouchEnd('btn_next', () => this.init(this.index + 1));
    this.bindTouchEnd('btn_wear', this.askToWear);
    this.bindTouchEnd('btn_down', () => this.wear(0));
  }

  /** Without a place it opens at the worn suit, or else at the first. */
  override init(index?: number): void {
    const equipment = EquipData.Instance;
    const { suitIds, usedSuitId } = equipment;
    this.index = index ?? Math.max(0, suitIds.indexOf(usedSuitId));
    const { suitId } = this;
    const rows = equipment.getSuitInfo(suitId);
    const [first] = rows;
    if (!first) return;
    this.part('title', Label).text = first.config.SuitName;
    this.part('num', Label).text = `(${equipment.getSuitAciveNum(suitId)}/8)`;
    this.part('badge', Sprite).path = suitBadge(suitId);

    this.part('suits').children.forEach((cell, i) => {
      const piece = first.suitEquips[i];
      cell.active = piece !== undefined;
      if (piece) cell.get(item_suit)!.init(piece, suitId, first.typeAttr[i]);
    });
    this.part('suitNums').children.forEach((cell, i) => {
      const row = rows[i];
      cell.active = row !== undefined;
      if (row) cell.get(item_suit_desc)!.init(i, row);
    });

    this.showButton('btn_prev', this.index > 0, equipment.suitWearPrev(this.index));
    this.showButton('btn_next', this.index < suitIds.length - 1, equipment.suitWearNext(this.index));
    this.showButton('btn_wear', suitId !== usedSuitId, equipment.canWearSuit(suitId));
    showReady(this.part('btn_wear'), this.hasEffect, suitId);
    this.part('btn_down').active = suitId === usedSuitId;
  }

  private get suitId(): number {
    return EquipData.Instance.suitIds[this.index] ?? 0;
  }

  private get hasEffect(): boolean {
    return Boolean(EquipData.Instance.getSuit(this.suitId)?.suitActive.length);
  }

  private showButton(name: string, shown: boolean, point: boolean): void {
    this.part(name).active = shown;
    showRedPoint(this.part(name), point && 'hint');
  }

  private askToWear(): void {
    const equipment = EquipData.Instance;
    const { suitId } = this;
    if (!this.hasEffect) void showTips('txt_suit_tips_02');
    else if (equipment.suitWearConfirm) this.wear(suitId);
    else void openUI('UI_CheckboxTips', checkBoxType.SuitWear, () => this.wear(suitId));
  }

  private wear(suitId: number): void {
    void this.ask(() => EquipData.Instance.wearSuit(suitId), {
      choice: suitId,
      refused: () => void showTips('出错啦~'),
    });
  }
}
