import { type KeyVal, strToKv } from '../../core/cellText';
import { EGlobalId } from '../../core/Enums';
import { GlobalCFGUtils } from '../access/GlobalCFGUtils';
import { talentAttack } from '../access/talentAttack';
import { player, type TalentBookRecord } from '../player';
import type { Cells } from '../store/cells';
import { getTableRow, getTableRows } from '../store/lookups';
import { Row_Base } from '../store/Row_Base';
import type { Row_SkillCfg } from './battle';
import type { Row_ItemCfg } from './items';

/** The stars of a glyph, by its level. */
export function glyphStar(level: number): string | undefined {
  const colours = ['green', 'green', 'blue', 'blue', 'purple', 'purple', 'yellow', 'yellow', 'yellow'];
  const colour = colours[level - 1];
  return colour && `UIMainWin/UI_Talent/ic_card_${colour}`;
}

/** One talent book. What it shows follows the player's books. */
export class Row_TalentCfg extends Row_Base<Cells<'TalentCfg'>> {
  /** The book as an item. */
  declare item: Row_ItemCfg | undefined;

  protected override init(): void {
    this.item = getTableRow('ItemCfg', this.config.Id);
  }

  /** The player's record of the book, absent while it is not owned. */
  get pb(): TalentBookRecord | undefined {
    return player.talentBooks().find(book => book.bookId === this.config.Id);
  }

  /** The level shown: 1 for a book that is not owned. */
  get Lv(): number {
    return this.realLv || 1;
  }

  get realLv(): number {
    return this.pb?.bookLevel ?? 0;
  }

  get LvCfg(): Row_TalentLvCfg | undefined {
    return this.levelRow(this.Lv);
  }

  get skill(): Row_SkillCfg | undefined {
    return this.LvCfg?.skill;
  }

  get slot(): Readonly<Record<number, number>> | undefined {
    return this.pb?.bookSlot;
  }

  /** The stars of the glyph in a slot. */
  glyIcon(index: number): string | undefined {
    const glyph = getTableRow('GlyphsCfg', this.slot?.[index]);
    return glyph && glyphStar(glyph.config.Level);
  }

  get progress(): { now: number | undefined; total: number } {
    return { now: this.pb?.pieces, total: this.LvCfg?.config.Cost || 0 };
  }

  get canLvUp(): boolean {
    const { now = 0, total } = this.progress;
    return total !== 0 && now >= total;
  }

  get attr(): KeyVal[] {
    return this.attrAt(this.LvCfg);
  }

  /** At the last level the same as `attr`. */
  get nextLvAttr(): KeyVal[] {
    return this.attrAt(this.levelRow((this.LvCfg?.config.Level ?? 0) + 1) ?? this.LvCfg);
  }

  get typeLab(): string {
    const labels = String(getTableRow('GlobalCfg', EGlobalId.talentTypeNames)?.config.Value ?? '').split(';');
    return labels.map(label => label.split(':')).find(([type]) => Number(type) === this.config.Type)?.[1] ?? '';
  }

  /** The book's attack in the talent season; 0 when it does not run or the book was already used in it. */
  get seasonAttack(): number {
    const used = player.usedTalentIds();
    if (!used || used.includes(this.config.Id)) return 0;
    const quality = this.item?.config.Quality;
    const base = GlobalCFGUtils.get(EGlobalId.talentBattleAttack).find(entry => entry.quality === quality)?.num ?? 0;
    const growth = Number(GlobalCFGUtils.get(EGlobalId.talentBattleAttackPerLevel) ?? 0);
    return talentAttack(base, growth, this.Lv);
  }

  private levelRow(level: number): Row_TalentLvCfg | undefined {
    return getTableRow('TalentLvCfg', [this.config.Id, level], ['TalentId', 'Level']);
  }

  private attrAt(level: Row_TalentLvCfg | undefined): KeyVal[] {
    const factor = level?.config.Attribute ?? 0;
    return strToKv(this.config.Attribute).map(({ key, val }) => ({ key, val: val * factor }));
  }
}

/** A level of a combo of talent books. */
export class Row_TalentComboCfg extends Row_Base<Cells<'TalentComboCfg'>> {
  /** The player's level of the combo. */
  get lv(): number {
    return player.talentComboLevel(this.config.ComboId);
  }

  get maxLv(): number {
    return this.once('maxLv', () =>
      Math.max(...getTableRows('TalentComboCfg', this.config.ComboId, 'ComboId').map(row => row.config.ComboLv)),
    );
  }

  /** The books of the combo and the level that each must have. */
  get talentList(): { row: Row_TalentCfg | undefined; targetLv: number }[] {
    return strToKv(this.config.ComboTalent).map(({ key, val }) => ({
      row: getTableRow('TalentCfg', key),
      targetLv: val,
    }));
  }

  get attr(): KeyVal[] {
    return strToKv(this.config.Attribute);
  }

  get nextLvRow(): Row_TalentComboCfg | undefined {
    return getTableRow('TalentComboCfg', [this.config.ComboId, this.config.ComboLv + 1], ['ComboId', 'ComboLv']);
  }
}

export class Row_TalentLvCfg extends Row_Base<Cells<'TalentLvCfg'>> {
  /** Glyph slot to its bonus in percent at this level, earlier levels included. Filled by the table. */
  slotAdd: Record<number, number> = {};

  /** The next level that opens a glyph slot or raises the bonus of one. */
  get nextStage(): Row_TalentLvCfg | undefined {
    const { TalentId, Level, SlotNum } = this.config;
    return getTableRows('TalentLvCfg', TalentId, 'TalentId').find(
      ({ config }) => config.Level > Level && (config.SlotNum > SlotNum || config.Effect !== ''),
    );
  }

  get addEffect(): KeyVal | undefined {
    return strToKv(this.config.Effect)[0];
  }

  get skill(): Row_SkillCfg | undefined {
    return getTableRow('SkillCfg', this.config.Skill);
  }
}

export class Row_GlyphsCfg extends Row_Base<Cells<'GlyphsCfg'>> {
  get attrs(): KeyVal[] {
    return strToKv(this.config.Attribute);
  }
}
