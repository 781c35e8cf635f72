import { GuideData } from '../../../adventure/guide/GuideData';
import { GUIDE_KEY } from '../../../core/Enums';
import { i18nLanguage } from '../../../core/language';
import type { Row_TalentCfg, Row_TalentLvCfg } from '../../../data/rows/talents';
import { Label, RichText, register } from '../../../engine';
import { GameMgr } from '../../../ui/GameMgr';
import { ECostShow, item_cost } from '../../../ui/items/item_cost';
import { setTone } from '../../../ui/kit';
import { openUI } from '../../../ui/page/opening';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { UIbase } from '../../../ui/window/UIbase';
import { item_talent_info_listItem } from '../glyphs/item_talent_info_listItem';
import { item_talent_star } from '../item_talent_star';
import { TalentData } from '../TalentData';

/** What the next level that changes a glyph slot brings; empty when none is left. */
function nextStageText(level: Row_TalentLvCfg | undefined): string {
  const next = level?.nextStage;
  if (!level || !next) return '';
  const { Level, SlotNum } = next.config;
  if (SlotNum > level.config.SlotNum) return i18nLanguage('txt_talent_tips01', { 0: Level, 1: SlotNum });
  return i18nLanguage('txt_talent_tips02', { 0: Level, 1: next.addEffect?.key ?? 0, 2: next.addEffect?.val ?? 0 });
}

/** The page of one book. `CallBack` hears its close button. */
export class item_talent_detail extends UIbase {
  static {
    register(item_talent_detail, 'item_talent_detail');
  }

  private row: Row_TalentCfg | undefined;
  /** The choice between books is asked of the window: there are two pages. */
  private owner!: UIbase;

  override InitUI(): void {
    this.bindTouchEnd('btn_close', this.B_close);
  }

  override init(row: Row_TalentCfg, owner: UIbase): void {
    this.row = row;
    this.owner = owner;
    const { Id, Type, TalentPiece } = row.config;
    const owned = row.pb !== undefined;
    const fights = owned && TalentData.isBattle(Id);
    const cost = row.progress.total;
    this.part('title', Label).text = row.item?.name ?? '';
    this.part('type', Label).text = row.typeLab;
    this.part('lv', Label).text = `${row.Lv}级`;
    this.part('item_talent_star', item_talent_star).init(row);
    this.part('skill_title', Label).text = row.skill?.config.Name ?? '';
    this.part('skill_lv', Label).text = row.skill ? `${row.skill.config.SkillLV}级` : '';
    this.part('skill_desc', RichText).text = row.skill?.config.Desc ?? '';
    this.part('attr_desc', Label).text = GameMgr.Instance.attrsToStr(row.attr);
    this.part('typeLine').active = this.part('lv').active = owned;
    this.part('missing').active = !owned;
    this.part('battle').active = fights;
    this.part('btn_battle').active = owned && !fights;
    for (const [index, slot] of this.part('slots').children.entries())
      slot.get(item_talent_info_listItem)!.init(row, index);

    this.part('item_cost').active = this.part('btn_lvUp').active = owned && cost > 0;
    this.part('maxNode').active = cost === 0;
    void this.part('item_cost', item_cost).Show({ Id: TalentPiece, num: cost }, ECostShow.both, true);
    const nextStage = this.part('nextStage', RichText);
    nextStage.text = nextStageText(row.LvCfg);
    nextStage.node.active = nextStage.text !== '';
    showCornerHint(this.part('btn_battle'), owned && !TalentData.battleTalent(Type));
    showCornerHint(this.part('btn_lvUp'), row.canLvUp);
    setTone(this.part('btn_lvUp'), row.canLvUp ? 'gold' : 'blue');
  }

  B_up(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.talentFight);
    const { row } = this;
    if (row) void this.owner.ask(() => TalentData.talentBookOnBattle(row.config.Id), { choice: row.config.Id });
  }

  B_lvUp(): void {
    if (this.row) void openUI('UI_Talent_LvUp', this.row.config.Type, TalentData.indexOf(this.row));
  }

  B_close(): void {
    this.CallBack();
  }
}
