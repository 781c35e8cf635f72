import type { Row_TalentCfg, Row_TalentComboCfg } from '../../../data/rows/talents';
import { Label, register, ScrollView } from '../../../engine';
import { showTips } from '../../../ui/feedback/tips';
import { GameMgr } from '../../../ui/GameMgr';
import { showReady } from '../../../ui/kit';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { openUI } from '../../../ui/page/opening';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { UIbase } from '../../../ui/window/UIbase';
import { item_talent_star } from '../item_talent_star';
import { TalentData } from '../TalentData';
import { conditionText, LOCKED_GREY, progressText } from './comboTexts';

/** A book of a combo. */
export class item_talent_combination extends UIbase {
  static {
    register(item_talent_combination, 'item_talent_combination');
  }

  private row: Row_TalentCfg | undefined;

  override init(row: Row_TalentCfg): void {
    this.row = row;
    this.part('title', Label).text = row.item?.name ?? '';
    this.part('type', Label).text = row.typeLab;
    this.part('lv', Label).text = `${row.Lv}级`;
    this.part('lv').active = row.pb !== undefined;
    this.part('item_talent_star', item_talent_star).init(row);
  }

  B_detail(): void {
    const { row } = this;
    if (row) void openUI('UI_Talent_Detail', row.config.Type, TalentData.indexOf(row), row);
  }
}

/** A combo at its present level. Its row of books scrolls sideways; a drag up or down goes to the list. */
export class item_talent_trammels extends InfiniteCell {
  static {
    register(item_talent_trammels, 'item_talent_trammels');
  }

  private row!: Row_TalentComboCfg;

  override UpdateContent(row: Row_TalentComboCfg): void {
    const { lv, maxLv, config } = row;
    if (this.row?.config.ComboId !== config.ComboId) this.part('view', ScrollView).scrollToLeft();
    this.row = row;
    this.part('title', Label).text = config.Name;
    this.part('lv', Label).text = lv ? `${lv}级` : '';
    Object.assign(this.part('attr', Label), {
      text: GameMgr.Instance.attrsToStr(row.attr),
      color: lv ? '#bb7736' : LOCKED_GREY,
    });
    this.part('btn_unlock').active = !lv;
    this.part('btn_lvUp').active = lv > 0 && lv < maxLv;
    this.part('maxNode').active = lv >= maxLv;
    const ready = TalentData.canRaiseCombo(row);
    for (const button of [this.part('btn_unlock'), this.part('btn_lvUp')]) {
      showReady(button, ready, config.ComboId);
      showCornerHint(button, ready);
    }
    const progress = TalentData.comboProgressShown(row);
    this.part('conditionNode').active = lv < maxLv;
    this.part('condition', Label).text = conditionText(lv + 1);
    Object.assign(this.part('conditionNum', Label), {
      text: progressText(progress),
      color: progress.now >= progress.target ? '#00AB65' : '#ee0405',
    });
    const books = row.talentList;
    for (const [index, cell] of this.part('list').children.entries()) {
      const book = books[index]?.row;
      cell.active = book !== undefined;
      if (book) cell.get(item_talent_combination)!.init(book);
    }
    const view = this.part('view', ScrollView);
    view.movable = view.maxOffset.x > 0;
  }

  B_unlock(): void {
    void this.raise(id => TalentData.talentBookComboUnlock(id), 'txt_talent_tips03');
  }

  B_lvUp(): void {
    void this.raise(id => TalentData.talentBookComboUpgrade(id), 'txt_talent_tips04');
  }

  B_attr(): void {
    void openUI('UI_Talent_Attr', this.row);
  }

  private async raise(send: (comboId: number) => Promise<unknown>, success: string): Promise<void> {
    const { row } = this;
    if (!TalentData.canRaiseCombo(row)) void showTips('txt_glyph_condition03');
    else if (await this.ask(() => send(row.config.ComboId), { refused: 'quiet' })) void showTips(success);
  }
}
