import { type KeyVal, pieces, strToKv, strToPair, toNumber } from '../../core/cellText';
import { type CardRecord, player } from '../player';
import type { Cells } from '../store/cells';
import { getTableRow, getTableRows } from '../store/lookups';
import { Row_Base } from '../store/Row_Base';
import type { Row_SkillCfg } from './battle';

/** The player's pieces of a card. */
export interface ChipRecord {
  id: number;
  count: number;
}

export interface CardSkill {
  name?: string;
  desc?: string;
  lv?: number;
  attrs: KeyVal[];
}

/** Five stages make a tier, shown by the colour of the stars. */
const tierColours = ['green', 'blue', 'purple', 'yellow', 'red'];

/**
 * A rune card. The table's own rows are bound to the player's records and follow them;
 * other players' cards are copies of the rows with records of their own.
 */
export class Row_CardCfg extends Row_Base<Cells<'CardCfg'>> {
  /** The player's pieces of the card. */
  pb?: ChipRecord;
  /** The card itself, absent while it is not activated. */
  pb2?: CardRecord;

  bind(chip: ChipRecord | undefined, card: CardRecord | undefined): void {
    this.pb = chip;
    this.pb2 = card;
  }

  get level(): number {
    return this.pb2?.level ?? 0;
  }

  get stage(): number {
    return this.pb2?.stage ?? 0;
  }

  get star(): number {
    return this.pb2 ? this.stage % 5 || 5 : 0;
  }

  get starColor(): string {
    return this.getStarColorByStage(this.pb2 ? this.stage : 1);
  }

  getStarColorByStage(stage: number): string {
    return `frame/ic_card_${tierColours[Math.floor((stage - 1) / 5)] ?? tierColours[0]}`;
  }

  get isBattle(): boolean {
    return player.nowLineUp().includes(this.config.Id);
  }

  get attrs(): KeyVal[] {
    return this.getAttr(this.level || 1);
  }

  get nextAttrs(): KeyVal[] {
    return this.getAttr((this.level || 1) + 1);
  }

  getAttr(level: number): KeyVal[] {
    return scaled(this.config.LvAttribute, this.levelRow(level)?.Attribute);
  }

  stageAttrs(stage = 1): KeyVal[] {
    return this.getStageAttr(stage);
  }

  getStageAttr(stage: number): KeyVal[] {
    return scaled(this.config.StageAttribute, this.getStage(stage)?.config.Attribute);
  }

  getStage(stage: number): Row_CardStageCfg | undefined {
    return getTableRow('CardStageCfg', [this.config.Id, stage], ['CardID', 'StageLv']);
  }

  /** What the next stage costs. */
  get stageItems(): KeyVal {
    const cost = this.getStage(this.stage)?.config.Cost;
    return cost ? strToPair(cost) : { key: 0, val: 0 };
  }

  get skill(): CardSkill {
    return this.getSkill(this.stage || 1);
  }

  get skillMax(): CardSkill {
    return this.getSkill(this.maxStage);
  }

  getSkill(stage: number): CardSkill {
    const cells = this.getStage(stage)?.skill?.config;
    const attrs = this.stageAttrs(stage);
    return cells ? { name: cells.Name, desc: cells.Desc, lv: cells.SkillLV, attrs } : { attrs };
  }

  /** Only the last level costs nothing. */
  get maxLv(): number {
    return getTableRow('CardLvCfg', [this.config.Quality, ''], ['Quality', 'Cost'])?.config.Level ?? 0;
  }

  get maxStage(): number {
    return getTableRow('CardStageCfg', [this.config.Id, ''], ['CardID', 'Cost'])?.config.StageLv ?? 0;
  }

  /** Can the pieces raise the card, or activate it? */
  get canLevelUp(): boolean {
    const count = this.pb?.count ?? 0;
    if (!this.pb2) return count >= this.config.Num;
    const cost = this.levelRow(this.level)?.Cost ?? 0;
    return cost !== 0 && count >= cost;
  }

  get canStageUp(): boolean {
    if (!this.pb2 || !this.isBattle) return false;
    const { key, val } = this.stageItems;
    const owned = player.ownNum(key);
    return owned !== 0 && owned >= val;
  }

  private levelRow(level: number): Cells<'CardLvCfg'> | undefined {
    return getTableRow('CardLvCfg', [this.config.Quality, level], ['Quality', 'Level'])?.config;
  }
}

/** Base attributes times the multipliers of a level, rounded down; attributes that come to 0 are left out. */
function scaled(attributes: string, multipliers = ''): KeyVal[] {
  const factors = multipliers.split(';');
  return strToKv(attributes)
    .map(({ key, val }, i) => ({ key, val: Math.floor(val * toNumber(factors[i] ?? 0)) }))
    .filter(({ val }) => val !== 0);
}

export class Row_CardStageCfg extends Row_Base<Cells<'CardStageCfg'>> {
  get skill(): Row_SkillCfg | null {
    return getTableRow('SkillCfg', this.config.Skill) ?? null;
  }
}

/** What a combo of cards needs to reach a level. */
export class Row_CardComboCfg extends Row_Base<Cells<'CardComboCfg'>> {
  /** The cards with the level that each must have. */
  get cardlist(): KeyVal[] {
    return this.once('cardlist', () => strToKv(this.config.ComboCard));
  }

  get cardNum(): number {
    return this.cardlist.length;
  }

  get levelUpLevel(): number {
    return this.cardlist[0]?.val ?? 0;
  }

  get Attribute(): KeyVal {
    return this.once('Attribute', () => strToPair(this.config.Attribute));
  }

  /** How many of the cards the player has raised far enough. */
  get passCard(): number {
    const cards = new Set(this.cardlist.map(({ key }) => key));
    return player.cards().filter(card => cards.has(card.configId) && card.level >= this.levelUpLevel).length;
  }

  get canActive(): number {
    return this.passCard >= this.cardlist.length ? 1 : 0;
  }

  get canLevelUp(): number {
    return this.canActive;
  }

  get nowlevel(): number {
    return player.getCarryLevel(this.config.ComboId);
  }

  get isFirst(): number {
    return this.nowlevel === 0 ? 1 : 0;
  }
}

/** One entry of the odds of the card summon. */
export class Row_CardProCfg extends Row_Base<Cells<'CardProCfg'>> {
  /** The cards of the entry, or those whose pieces it gives. */
  get cardList(): (Row_CardCfg | undefined)[] {
    return this.once('cardList', () =>
      pieces(this.config.HeroShow).map(id =>
        getTableRow('CardCfg', Number(id), this.config.IsCard ? 'Id' : 'CardPiece'),
      ),
    );
  }

  /** The entry's share of its summon level. */
  get weight(): number {
    return this.once('weight', () => {
      const rows = getTableRows('CardProCfg', this.config.Level, 'Level');
      return this.config.Probability / rows.reduce((sum, row) => sum + row.config.Probability, 0);
    });
  }
}
