import { BASE_ATTR } from '../../src/core/Enums';
import { cards } from '../battle/cast';
import type { Content, ContentRow } from '../content';
import { cardPieceOf } from '../items/items';
import { give, range } from '../write';

const CARD_LEVELS = 80;
const qualityOf = (card: number): number => Math.floor(card / 10000);
const stagesOf = (card: number): number => [5, 5, 10, 15, 20][qualityOf(card) - 1]!;

/** The battle chance that each card trains besides base attack and life. */
const chances = [101, 102, 103, 104, 105, 106];

/** Every level makes a card's attributes a twentieth stronger than they were at first. */
const multiplier = (level: number) => Number((1 + (level - 1) * 0.5).toFixed(1));

/** Materials for a stage: better cards need several kinds in turn. */
function stageCost(card: number, stage: number): string {
  const quality = qualityOf(card);
  const material = Math.min(107, 104 + Math.floor((stage - 1) / 5) + (quality > 2 ? 1 : 0));
  return give([material, 4 + quality + ((stage - 1) % 5) * 2]);
}

/** Cards that belong together, with the attribute that their bond gives for each of its levels. */
const bonds: [name: string, cards: number[], attribute: BASE_ATTR, value: number][] = [
  ['草原微风', [10001, 10003], BASE_ATTR.multAgi, 5],
  ['山野之歌', [10002, 20001, 20003], BASE_ATTR.multDef, 15],
  ['流水不息', [20002, 40002], BASE_ATTR.multMaxHp, 15],
  ['冰火交织', [30001, 30002], BASE_ATTR.multAtk, 10],
  ['月下狼嚎', [40001, 50002], BASE_ATTR.multAtk, 15],
  ['天光之誓', [30003, 50001, 50003], BASE_ATTR.multAtk, 20],
];
const BOND_LEVELS = 45;

const odds: [quality: number, name: string, colour: string, card: number, pieces: number][] = [
  [5, '神话', '#ee0404', 40, 600],
  [4, '传说', '#ff9000', 160, 1200],
  [3, '史诗', '#de53e7', 350, 1600],
  [2, '精良', '#5a90ff', 750, 1800],
  [1, '优秀', '#1da16b', 1200, 2300],
];

const CardProCfg: ContentRow<'CardProCfg'>[] = range(1, 3).flatMap(Level =>
  [1, 0].flatMap(IsCard =>
    odds.map(([Quality, name, StrColor, card, pieces], index) => ({
      Id: Level * 100 + (IsCard ? 0 : 5) + index + 1,
      Level,
      Quality,
      Desc: IsCard ? `${name}卡片概率` : `${name}卡片碎片概率`,
      StrColor,
      Probability: IsCard ? card : pieces,
      IsCard,
      HeroShow: cards
        .filter(({ id }) => qualityOf(id) === Quality)
        .map(({ id }) => (IsCard ? id : cardPieceOf(id)))
        .join(';'),
    })),
  ),
);

export const cardContent: Content = {
  CardCfg: cards.map(({ id, name }) => ({
    Id: id,
    Name: name,
    Quality: qualityOf(id),
    CardPiece: cardPieceOf(id),
    Num: 20,
    CardHead: `Cards_ic/card_${id}`,
    CardImg: `Cards_big/card_${id}`,
    LvAttribute: give(
      [BASE_ATTR.baseAtk, 10 * qualityOf(id)],
      [BASE_ATTR.baseMaxHp, 60 * qualityOf(id)],
      [chances[id % 6]!, 1],
      [chances[id % 6]! + 10, 1],
    ),
    StageAttribute: give([BASE_ATTR.damAddRate, 2 * qualityOf(id)], [BASE_ATTR.damReRate, 2 * qualityOf(id)]),
    Opened: 1,
    SummonName: name,
  })),
  CardLvCfg: range(1, 5).flatMap(quality =>
    range(1, CARD_LEVELS).map(level => ({
      Id: quality * 1000 + level,
      Quality: quality,
      Level: level,
      Cost: level < CARD_LEVELS ? 20 + 10 * Math.floor(((level - 1) * 15) / (CARD_LEVELS - 2)) : 0,
      Attribute: Array(4).fill(multiplier(level)).join(';'),
    })),
  ),
  CardStageCfg: cards.flatMap(({ id }) =>
    range(1, stagesOf(id)).map(stage => ({
      Id: id * 100 + stage,
      CardID: id,
      StageLv: stage,
      Cost: stage < stagesOf(id) ? stageCost(id, stage) : '',
      Attribute: `${stage};${stage}`,
      Skill: id * 100 + stage,
    })),
  ),
  // A bond's level needs the same card level at first, then two more for each.
  CardComboCfg: bonds.flatMap(([Name, members, attribute, value], index) =>
    range(1, BOND_LEVELS).map(level => {
      const needed = level <= 10 ? level : 2 * level - 10;
      return {
        Id: (index + 1) * 100 + level,
        ComboId: index + 1,
        ComboLv: level,
        Name,
        ComboCard: give(...members.map(card => [card, needed] as const)),
        Attribute: give([attribute, value * level]),
      };
    }),
  ),
  CardProCfg,
};
