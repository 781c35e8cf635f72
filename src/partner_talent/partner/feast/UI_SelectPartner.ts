import { GuideData } from '../../../adventure/guide/GuideData';
import { BRIGADE_MSG, GUIDE_KEY } from '../../../core/Enums';
import { Label, register, Sprite } from '../../../engine';
import { showTips } from '../../../ui/feedback/tips';
import { showReady } from '../../../ui/kit';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { UIbase } from '../../../ui/window/UIbase';
import { item_PartnerHead } from '../cells/item_PartnerHead';
import { PartnerData, type PartnerRow } from '../PartnerData';
import { nameOf } from '../partnerTexts';

const isUnlocked = ({ config }: PartnerRow) => PartnerData.Instance.isUnlock(config.PartnerID);

/** A partner who can be invited to the feast. */
export class item_SelectPartner extends UIbase {
  static {
    register(item_SelectPartner, 'item_SelectPartner');
  }

  private pick: (() => void) | undefined;

  bindData(row: PartnerRow, index: number, pick: () => void): void {
    const unlocked = isUnlocked(row);
    this.pick = unlocked ? pick : undefined;
    this.part('item_PartnerHead', item_PartnerHead).bindData(row, index);
    this.part('lb_name', Label).text = nameOf(row);
    this.part('lb_num', Label).text = String(PartnerData.Instance.levelOf(row.config.PartnerID));
    this.part('bg', Sprite).grey = !unlocked;
    this.part('img_lv').active = unlocked;
    this.part('lb_tip').active = !unlocked;
  }

  setBreadActive(shown: boolean): void {
    this.part('img_mianbao').active = shown;
    this.part('bg', Sprite).path = shown ? 'ui/card_on' : 'ui/card';
  }

  onClickSelect(): void {
    if (this.pick) this.pick();
    else void showTips('无法选择未解锁伙伴');
  }
}

/** Picks the guests of a feast. Closing confirms. */
export class UI_SelectPartner extends MiddleWindow {
  static {
    register(UI_SelectPartner, 'UI_SelectPartner');
  }

  /** In the order in which they were picked. */
  private selection: PartnerRow[] = [];
  private rows: PartnerRow[] = [];

  override init(): this {
    const team = PartnerData.Instance;
    const rows = team.getAllTeamMemberCfg().sort((a, b) => Number(isUnlocked(b)) - Number(isUnlocked(a)));
    this.rows = rows;
    this.selection = rows.filter(row => team.chooseList.includes(row));
    for (const [index, node] of this.part('layout_cell').children.entries()) {
      const row = rows[index];
      const cell = node.get(item_SelectPartner)!;
      node.active = row !== undefined;
      if (!row) continue;
      cell.bindData(row, index, () => this.pick(row));
    }
    this.showChoice();
    return this;
  }

  /** Hints lead to those who could still come. */
  private showChoice(): void {
    const room = this.selection.length < PartnerData.Instance.getFeastMaxNum();
    for (const [index, row] of this.rows.entries()) {
      const cell = this.part('layout_cell').children[index]?.get(item_SelectPartner);
      const comes = this.selection.includes(row);
      cell?.setBreadActive(comes);
      if (cell) showCornerHint(cell.node, room && !comes && isUnlocked(row));
    }
    showReady(this.part('btn_confirm'), this.selection.length > 0, 0);
  }

  private pick(row: PartnerRow): void {
    if (this.selection.includes(row)) this.selection = this.selection.filter(other => other !== row);
    else if (this.selection.length < PartnerData.Instance.getFeastMaxNum()) this.selection.push(row);
    else void showTips('参与盛宴伙伴人数已满');
    this.showChoice();
    GuideData.Instance.doGuide(GUIDE_KEY.chooseFirst);
  }

  override _beforeClose(): void {
    PartnerData.Instance.chooseList = this.selection;
    this.emit(BRIGADE_MSG.ON_SELECTED_PARTNER);
  }

  override _afterClose(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.chooseClose);
  }
}
