import type { ContentRow } from '../content';
import { interpolate } from '../write';

/**
 * How strong a player is expected to be at each step of the adventure. Step 1 is the first level of chapter 1, every
 * chapter has ten. Equipment, role levels and heroes together should give about these attributes; enemies are made
 * from the same curve.
 */
export const GROWTH = 1.06;
/**
 * A further chapter also needs a line of `chapters` in `adventure/levels.ts`, two monsters and a boss in `cast.ts`, and
 * their skills in `monsters.ts`.
 */
export const STEPS = 100;
/** Bosses of the challenge list: one for each job stage. */
export const LADDER_BOSSES = 52;

/** The role level at which the adventure ends. */
export const ADVENTURE_LEVELS = 160;

/** The step whose strength suits a role level: five steps for eight levels, and one for five after the adventure. */
export function stepAt(level: number): number {
  return 1 + (Math.min(level, ADVENTURE_LEVELS) - 1) / 1.6 + Math.max(0, level - ADVENTURE_LEVELS) / 5;
}

export interface Strength {
  maxHp: number;
  atk: number;
  def: number;
  agi: number;
  /** Per mille: chances of critical hit, dodge, combo, counterattack, stun and life steal. */
  rate: number;
}

/**
 * By step: how many of their own blows players can bear by level and equipment, and how many in all. The collections
 * bring attack sooner than life. After the adventure awakened pets raise all damage, and life keeps up. Battles between
 * equals last about half as many rounds.
 */
const toughness: [step: number, blows: number][] = [
  [1, 7],
  [19, 8.4],
  [44, 8.8],
  [80, 10.6],
  [100, 12.5],
  [124, 17],
];
const fullToughness: [step: number, blows: number][] = [
  [1, 7],
  [24, 8.3],
  [50, 8.8],
  [70, 10],
  [90, 11.3],
  [124, 14.5],
];

export function expectedPlayer(step: number): Strength {
  const growth = GROWTH ** (step - 1);
  return {
    maxHp: Math.round(200 * growth * interpolate(toughness, step)),
    atk: Math.round(200 * growth),
    def: Math.round(20 * growth),
    agi: Math.round(100 * growth),
    rate: Math.min(250, 20 + 3 * step),
  };
}

/**
 * The share of the curve that newcomers have when the main task sends them to the first levels: their slots are still
 * empty or hold the first thing that dropped. `server/firstLevels.test.ts` plays this.
 */
const newcomer = [0.46, 0.68, 0.66, 0.64, 0.72, 0.78, 0.76, 0.74, 0.72, 0.72];
/** The step at which the anvil and the job stages have made up for that. */
const CAUGHT_UP = 30;

/**
 * By step: how far life and attack of free players who use every feature are ahead of the curve, counting what their
 * rates and skills are worth and leaving a fifth to spare. The leap after step 45 comes with the talents; after the
 * adventure, rates and resistances go on growing while those of enemies do not.
 * `npm run campaign -- --details` shows whether they meet their match.
 */
const lead: [step: number, factor: number][] = [
  [10, 1],
  [17, 1.35],
  [30, 1.7],
  [45, 2],
  [52, 3.8],
  [60, 5.4],
  [75, 5.8],
  [100, 4.4],
  [104, 6],
  [116, 12],
  [132, 24],
  [148, 48],
  [172, 85],
];

/** What a player really has at a step: the curve, less what newcomers lack, and with the lead of the collections. */
export function playerAt(step: number): Strength {
  const last = newcomer.at(-1)!;
  const later = last + ((1 - last) * (step - newcomer.length)) / (CAUGHT_UP - newcomer.length);
  const share = newcomer[Math.ceil(step) - 1] ?? Math.min(1, later);
  const { atk, def, agi, rate } = expectedPlayer(step);
  const part = (value: number) => Math.round(value * share);
  const attack = atk * interpolate(lead, step);
  const maxHp = part(attack * interpolate(fullToughness, step));
  return { maxHp, atk: part(attack), def: part(def), agi: part(agi), rate };
}

/**
 * Skills, pets and cards make players stronger than their attributes say, the more so the further they are; enemies,
 * who have few of them, get that as plain attributes. The first chapter goes easy on newcomers.
 */
const helped = (step: number): number => (step <= 10 ? 0.88 : 1) + 0.0066 * step;

/** The blows that an enemy of build 1 takes from the player whom it meets, and deals in return. */
const ENEMY_BLOWS = 6;

/** What an enemy's attributes are, as a share of the player that it meets. */
export interface Build {
  /** Life and attack are those of a player. Other enemies fall sooner and hit harder. */
  isPlayer?: boolean;
  maxHp: number;
  atk: number;
  def?: number;
  agi?: number;
  /** Share of the player's battle rates. */
  rate?: number;
}

export function enemyPack(Id: number, step: number, build: Build): ContentRow<'AttributePackCfg'> {
  const player = playerAt(step);
  const help = helped(step);
  const rate = Math.round(player.rate * (build.rate ?? 0.5));
  const maxHp = build.isPlayer ? player.maxHp : player.atk * ENEMY_BLOWS;
  const atk = build.isPlayer ? player.atk : player.maxHp / ENEMY_BLOWS;
  return {
    Id,
    maxHp: Math.round(maxHp * build.maxHp * help),
    atk: Math.round(atk * build.atk * help),
    def: Math.round(player.def * (build.def ?? 1)),
    agi: Math.round(player.agi * (build.agi ?? 0.9)),
    maxMp: 10000,
    critRate: rate,
    avoidRate: rate,
    comboRate: rate,
    counterRate: rate,
    stunRate: Math.round(rate / 3),
    vampRate: Math.round(rate / 3),
  };
}

/** By the numbers of the tags that fighters carry, from 1. */
const knownRates = ['vampRate', 'critRate', 'avoidRate', 'comboRate', 'counterRate', 'stunRate'] as const;

/** What an enemy is known for, it has more of. */
export function withTags(pack: ContentRow<'AttributePackCfg'>, tags: readonly number[]): typeof pack {
  const more = tags.map(tag => knownRates[tag - 1]!).map(rate => [rate, Math.round(pack[rate]! * 1.6) + 20]);
  return { ...pack, ...Object.fromEntries(more) };
}
