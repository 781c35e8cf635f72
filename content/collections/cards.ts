import { BASE_ATTR, EItemId } from '../../src/core/Enums';
import { qualityOf } from '../../src/mount_card/card/cardRules';
import { CARD_STAGES } from '../battle/cards';
import { cards } from '../battle/cast';
import type { Content, ContentRow } from '../content';
import { cardPieceOf } from '../items/items';
import { give, range } from '../write';

const CARD_LEVELS = 80;
const stagesOf = (card: number): number => CARD_STAGES[qualityOf(card) - 1]!;

/** Pieces that leave a level: each price holds up to the level named beside it. */
const levelCosts: [upTo: number, pieces: number][] = [
  ...range(0, 4).map((step): [number, number] => [3 + 4 * step, 20 + 5 * step]),
  ...range(0, 4).map((step): [number, number] => [23 + 4 * step, 50 + 10 * step]),
  ...range(0, 7).map((step): [number, number] => [44 + 5 * step, 100 + 10 * step]),
];

/** Each level raises one of a card's four attributes, in turn. */
const multipliers = (level: number) => range(0, 3).map(place => Math.floor((level + 3 - place) / 4));

const { baseAtk, baseMaxHp, baseDef, multAtk, multMaxHp, multDef } = BASE_ATTR;

/** Attack, life and armour, beginning with another one from card to card, and a share of the first. */
function levelAttributes(card: number): string {
  const quality = qualityOf(card);
  const flat = [
    [baseAtk, 3 * quality],
    [baseMaxHp, 20 * quality],
    [baseDef, quality],
  ] as const;
  const first = (card % 100) - 1;
  const share = [multAtk, multMaxHp, multDef][first % 3]!;
  return give(...range(0, 2).map(place => flat[(first + place) % 3]!), [share, quality]);
}

const specialties = [
  BASE_ATTR.healReRate,
  BASE_ATTR.critDamReRate,
  BASE_ATTR.critDamAddRate,
  BASE_ATTR.counterDamReRate,
  BASE_ATTR.partnerAddRate,
  BASE_ATTR.comboDamAddRate,
  BASE_ATTR.counterDamAddRate,
  BASE_ATTR.comboDamReRate,
  BASE_ATTR.partnerReRate,
  BASE_ATTR.healAddRate,
];

/** What every stage adds, per mille. The best cards have a second attribute. */
function stageAttributes(card: number): string {
  const quality = qualityOf(card);
  const specialty = [specialties[(card % 100) - 1]!, 2 + quality] as const;
  return quality < 5 ? give(specialty) : give(specialty, [card % 2 ? BASE_ATTR.damAddRate : BASE_ATTR.damReRate, 2]);
}

/** The next stage needs the rune stone of its own band of five stages. */
function stageCost(card: number, stage: number): string {
  const quality = qualityOf(card);
  const band = Math.floor(stage / 5);
  const withinBand = band ? stage % 5 : stage - 1;
  const least = [5, 6, 7, 10, 12][quality - 1]!;
  return give([EItemId.runeStone1 + band, least + withinBand * (quality > 3 ? 2 : 1)]);
}

/** Cards that belong together, with the attribute that their bond gives for each of its levels. */
const bonds: [name: string, cards: number[], attribute: BASE_ATTR, value: number][] = [
  ['草原之晨', [10002, 10003, 10004, 20005], multMaxHp, 10],
  ['冰火流萤', [10001, 30001, 30002], multDef, 15],
  ['带刺花园', [20001, 20006], multAtk, 10],
  ['暗夜盛宴', [20004, 30008], BASE_ATTR.vampRate, 5],
  ['泉边猎手', [20002, 20003], BASE_ATTR.critRate, 10],
  ['风中剑舞', [30006, 40008], BASE_ATTR.comboRate, 10],
  ['雾里看蝶', [30005, 40009], BASE_ATTR.avoidRate, 10],
  ['撼山之锤', [30004, 50007], BASE_ATTR.stunRate, 20],
  ['生生不息', [30007, 50010], multMaxHp, 20],
  ['雷霆回响', [30003, 40007], BASE_ATTR.counterRate, 20],
  ['暗影毒牙', [40006, 40003], multAtk, 20],
  ['铜墙铁壁', [40010, 50006], multDef, 20],
  ['日耀星沉', [40004, 50003], BASE_ATTR.damAddRate, 20],
];
const BOND_LEVELS = 45;

const odds: [quality: number, name: string, colour: string, card: number, pieces: number][] = [
  [5, '神话', '#ee0404', 40, 600],
  [4, '传说', '#ff9000', 160, 1200],
  [3, '史诗', '#de53e7', 350, 1600],
  [2, '精良', '#5a90ff', 750, 1800],
  [1, '优秀', '#1da16b', 1200, 2300],
];

/** How many cards of the two best qualities each level of the pool holds. Of the others it holds all. */
const listed: Record<number, number[]> = { 5: [6, 8, 10], 4: [7, 10, 10] };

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
        .slice(0, listed[Quality]?.[Level - 1])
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
    LvAttribute: levelAttributes(id),
    StageAttribute: stageAttributes(id),
    Opened: 1,
    SummonName: name,
  })),
  CardLvCfg: range(1, 5).flatMap(quality =>
    range(1, CARD_LEVELS).map(level => ({
      Id: quality * 1000 + level,
      Quality: quality,
      Level: level,
      Cost: levelCosts.find(([upTo]) => level <= upTo)?.[1] ?? 0,
      Attribute: multipliers(level).join(';'),
    })),
  ),
  CardStageCfg: cards.flatMap(({ id }) =>
    range(1, stagesOf(id)).map(stage => ({
      Id: id * 100 + stage,
      CardID: id,
      StageLv: stage,
      Cost: stage < stagesOf(id) ? stageCost(id, stage) : '',
      Attribute: `${stage};${qualityOf(id) === 5 ? stage : 0}`,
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
