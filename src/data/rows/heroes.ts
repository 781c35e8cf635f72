import { type KeyVal, pieces, strToKv, strToPair } from '../../core/cellText';
import { BtnStatus } from '../../core/Enums';
import { attrName, attrNumString, packAttributes } from '../access/attributes';
import { player } from '../player';
import type { Cells } from '../store/cells';
import { getTableRow } from '../store/lookups';
import { Row_Base } from '../store/Row_Base';
import { type Row_SkillCfg, skillIdOf } from './battle';
import type { Row_EquipCfg } from './items';

export interface SkillEntry {
  key: number;
  val: Row_SkillCfg | undefined;
}

export class Row_LevelCfg extends Row_Base<Cells<'LevelCfg'>> {
  /** The opponent's cards with their stages. */
  declare cards: KeyVal[];

  protected override init(): void {
    this.cards = strToKv(this.config.card);
  }

  /** Whether the chapter reward can be claimed, or was. */
  get status(): BtnStatus {
    if (player.lastCompleteLevel() < this.config.Id) return BtnStatus.UNCOMPLETE;
    return player.chapterRewards().includes(this.config.Id) ? BtnStatus.RECIEVED : BtnStatus.CAN_RECIEVE;
  }
}

export class Row_HeroCfg extends Row_Base<Cells<'HeroCfg'>> {
  /** The pieces that activate the hero. */
  get activeCost(): KeyVal {
    return this.once('activeCost', () => strToPair(this.config.CardPiece));
  }

  /** What one level of each passive gives, pack after pack. */
  get passive(): KeyVal[] {
    return this.once('passive', () => pieces(this.config.Passive).flatMap(id => packAttributes(Number(id))));
  }

  get passiveIcon(): string[] {
    return this.once('passiveIcon', () => this.config.PassiveIcon.split(';'));
  }

  get skills(): SkillEntry[] {
    return this.once('skills', () =>
      strToKv(this.config.PassiveSkillForMark).map(({ key }) => ({ key, val: getTableRow('SkillCfg', key) })),
    );
  }
}

export class Row_HeroLvCfg extends Row_Base<Cells<'HeroLvCfg'>> {
  /** What the next level costs, null on the last. */
  get cost(): KeyVal | null {
    return this.once('cost', () => (this.config.Cost ? strToPair(this.config.Cost) : null));
  }

  /** Level of each passive by its number. */
  get passiveLvUp(): KeyVal[] {
    return this.once('passiveLvUp', () => strToKv(this.config.PassiveLvUp));
  }
}

export class Row_HeroStageCfg extends Row_Base<Cells<'HeroStageCfg'>> {
  /** What the next stage costs. On the last stage it can never be paid. */
  get cost(): KeyVal {
    return this.once('cost', () => strToPair(this.config.Cost));
  }

  get skills(): SkillEntry[] {
    return this.once('skills', () =>
      pieces(this.config.Skill).map(piece => {
        const key = skillIdOf(piece);
        return { key, val: getTableRow('SkillCfg', key) };
      }),
    );
  }
}

/** One effect of an equipment suit, reached with a number of its pieces. */
export class Row_SuitCfg extends Row_Base<Cells<'SuitCfg'>> {
  get suitAttr(): KeyVal[] {
    return strToKv(this.config.SuitAtt);
  }

  get typeAttr(): KeyVal[] {
    return strToKv(this.config.TypeAtt);
  }

  get suitAttString(): string {
    return this.suitAttr.map(attribute => `${attrName(attribute.key)}+${attrNumString(attribute)}`).join('');
  }

  /** What the effect's first skill does. */
  get suitSkill(): string {
    return this.suitSkills[0]?.config.Desc ?? '';
  }

  get suitSkills(): (Row_SkillCfg | undefined)[] {
    return pieces(this.config.SuitSkill).map(id => getTableRow('SkillCfg', Number(id)));
  }

  /** The pieces of the suit, in display order. */
  get suitEquips(): (Row_EquipCfg | undefined)[] {
    return this.once('suitEquips', () => pieces(this.config.TypeIcon).map(id => getTableRow('EquipCfg', Number(id))));
  }
}
