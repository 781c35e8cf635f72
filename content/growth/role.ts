import { ADVENTURE_LEVELS, expectedPlayer, stepAt } from '../battle/strength';
import type { ContentRow } from '../content';
import { give, neat, range } from '../write';
import { LEVEL_SHARE, LEVELS, levelFactor, STAGE_SHARE, start } from './curve';

/** A share of the four base attributes at a role level. */
function baseAttributes(share: number, level: number) {
  const part = (value: number) => Math.max(1, Math.round(value * share * levelFactor(level)));
  const { maxHp, atk } = expectedPlayer(stepAt(level));
  return {
    baseMaxHp: part((start.atk * maxHp) / atk),
    baseAtk: part(start.atk),
    baseDef: part(start.def),
    baseAgi: part(start.agi),
  };
}

/** What breaking a piece of equipment down gives at a role level. */
const expFromPiece = (level: number) => 5 + Math.floor(level / 4);
const coinsFromPiece = (level: number) => 12 + 2 * Math.min(level, ADVENTURE_LEVELS);

/** The most pieces that a level takes while the adventure lasts: those who play little get there near its end. */
const MOST_PIECES = 930;

/**
 * A level takes the breakdown of this many pieces, 3 at first. Income stops growing where the adventure ends, so the
 * count rises slowly from there on, and the last level still takes less than a day's stamina.
 */
function piecesForLevel(level: number): number {
  const early = Math.min(level, ADVENTURE_LEVELS);
  return Math.min(MOST_PIECES, 2 + early * (1 + early / 19)) + 1.5 * (level - early);
}

/**
 * The role's levels. `EquipResolve` is what one broken-down piece gives; `EquipLv` the levels of the equipment that
 * drops, with their weights.
 */
export const RoleLvCfg: ContentRow<'RoleLvCfg'>[] = range(1, LEVELS).map(level => ({
  Id: level,
  Exp: level < LEVELS ? neat(piecesForLevel(level) * expFromPiece(level)) : 0,
  ...baseAttributes(LEVEL_SHARE, level),
  EquipResolve: give({ coin: coinsFromPiece(level), exp: expFromPiece(level) }),
  EquipLv: [6000, 2000, 2000]
    .map((weight, ahead) => `${weight}:${Math.min(level + ahead, LEVELS)}`)
    .filter((entry, index, all) => all.findIndex(other => other.split(':')[1] === entry.split(':')[1]) === index)
    .join(';'),
}));

/** Ranks of the travellers' guild, four grades each, with the colour of their badge. */
const ranks: [name: string, colour: string][] = [
  ['新叶旅人', '#02c173'],
  ['晨露游侠', '#5a90ff'],
  ['疾风剑士', '#5a90ff'],
  ['月光骑士', '#de53e7'],
  ['流火勇者', '#ff9000'],
  ['苍岚将领', '#ff9000'],
  ['星辉统帅', '#ee0404'],
  ['银河守护', '#ee0404'],
  ['天穹传说', '#ffd800'],
  ['极光先知', '#ffd800'],
  ['不朽龙骑', '#ffd800'],
  ['破晓圣者', '#ffd800'],
  ['星野之冠', '#ffd800'],
];
const GRADES = ['Ⅰ', 'Ⅱ', 'Ⅲ', 'Ⅳ'];

/** Tasks of a stage: reach its level cap, clear an adventure level, break equipment down. */
export const transferTask = (stage: number, place: number): number => 40000 + stage * 10 + place;

/** The heads and frames that the ranks from the second on bring. */
const ornaments = [302, 500, 304, 303, 501, 305, 306];

/** The job stages. Each allows ten more levels. */
export const TransferCfg: ContentRow<'TransferCfg'>[] = range(1, LEVELS / 10).map(stage => {
  const rank = Math.floor((stage - 1) / 4);
  const [name, Color] = ranks[rank]!;
  const highlight = stage % 4 === 1 && stage > 1;
  const ornament = highlight ? ornaments[rank - 1] : undefined;
  const usual = { spar: 50 + 10 * stage, stamina: 100 + 20 * stage, heroDrawTicket: highlight ? 5 : 1 };
  const special: [number, number][] = ornament ? [[ornament, 1]] : [];
  return {
    Id: 10000 + stage,
    Name: `${name}${GRADES[(stage - 1) % 4]}`,
    TransferStage: stage,
    LvMax: stage * 10,
    TaskList: range(1, stage < LEVELS / 10 ? 3 : 0)
      .map(place => transferTask(stage, place))
      .join(';'),
    ...baseAttributes(STAGE_SHARE, stage * 10 - 9),
    Reward: stage > 1 ? give(usual, ...special) : '',
    RewardPreview: ornament ? give(...special, { heroDrawTicket: 5 }) : '',
    Icon: `rank_${rank + 1}`,
    VerticalBg: `rank_card_${rank + 1}`,
    RowBg: `rank_row_${rank + 1}`,
    Color,
  };
});
