import { GUIDE_KEY } from '../../../core/Enums';
import { i18nLanguage } from '../../../core/language';
import type { Row_TalentCfg } from '../../../data/rows/talents';
import { Label, ProgressBar, register, Sprite } from '../../../engine';
import { guideOpenUI } from '../../../ui/page/opening';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { UIbase } from '../../../ui/window/UIbase';
import { item_talent_star } from '../item_talent_star';

/** A book in the list of its type, with the pieces towards its next level. */
export class item_talent_listItem extends UIbase {
  static {
    register(item_talent_listItem, 'item_talent_listItem');
  }

  private type = 0;
  private index = 0;

  override init(row: Row_TalentCfg, index: number): void {
    this.type = row.config.Type;
    this.index = index;
    const { now = 0, total } = row.progress;
    this.part('title', Label).text = row.item?.name ?? '';
    this.part('item_talent_star', item_talent_star).init(row);
    this.part('lv', Label).text = `${row.Lv}级`;
    this.part('lv').active = this.part('pieces').active = row.pb !== undefined;
    this.part('missing').active = !row.pb;
    this.part('piece', Sprite).path = row.item?.config.MiniIcon || 'UIMainWin/UI_Talent/ic_suipian_1';
    this.part('progress', ProgressBar).progress = total ? Math.min(1, now / total) : 1;
    this.part('progressNum', Label).text = total ? `${now}/${total}` : i18nLanguage('txt_manji');
    showCornerHint(this.node, row.canLvUp);
  }

  B_click(): void {
    void guideOpenUI(GUIDE_KEY.choiceTalent, 'UI_Talent_Detail', this.type, this.index);
  }
}
