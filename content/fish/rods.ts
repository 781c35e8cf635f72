import type { ContentRow } from '../content';
import { range } from '../write';
import { SUNDRIES_DROP } from './kinds';

const LEVELS = 100;

/** Weights of sundries and of the qualities from 1, at the levels between which they change evenly. */
const odds: Record<number, number[]> = {
  1: [4200, 3700, 2000, 100],
  2: [4170, 3470, 2200, 160],
  4: [4110, 2850, 2760, 280],
  5: [4080, 2520, 3050, 340, 10],
  14: [3810, 1000, 3700, 1200, 290],
  15: [3780, 860, 3700, 1320, 330, 10],
  21: [3600, 80, 3520, 2090, 640, 70],
  22: [3570, 0, 3450, 2210, 690, 80],
  29: [3360, 0, 2240, 2980, 1270, 150],
  30: [3330, 0, 2068, 3090, 1350, 160, 2],
  31: [3300, 0, 1756, 3200, 1570, 170, 4],
  36: [3230, 0, 300, 3650, 2450, 350, 20],
  37: [3220, 0, 0, 3700, 2650, 400, 30],
  49: [3060, 0, 0, 1300, 4200, 1300, 140],
  50: [3040, 0, 0, 1050, 4330, 1420, 158, 2],
  53: [3000, 0, 0, 250, 4700, 1800, 240, 10],
  54: [2990, 0, 0, 0, 4800, 1920, 275, 15],
  69: [2780, 0, 0, 0, 3600, 2700, 830, 90],
  70: [2770, 0, 0, 0, 3510, 2745, 877, 97, 1],
  89: [2510, 0, 0, 0, 1780, 3580, 1850, 250, 30],
  90: [2500, 0, 0, 0, 1686, 3620, 1900, 260, 33, 1],
  99: [2500, 0, 0, 0, 170, 4290, 2620, 350, 60, 10],
  100: [2500, 0, 0, 0, 0, 4366, 2700, 360, 63, 11],
};

const costs: Record<number, number[]> = {
  1: [5],
  5: [12],
  22: [60],
  30: [90],
  60: [390],
  90: [879],
  99: [1068],
  100: [0],
};

/** The numbers at a level, interpolated between the nearest levels that are given. */
function interpolated(given: Record<number, number[]>, level: number): number[] {
  const levels = Object.keys(given).map(Number);
  const low = Math.max(...levels.filter(at => at <= level));
  const high = Math.min(...levels.filter(at => at >= level));
  const share = high === low ? 0 : (level - low) / (high - low);
  return given[high]!.map((to, i) => Math.round((given[low]![i] ?? 0) * (1 - share) + to * share));
}

function drop(level: number): string {
  const weights = interpolated(odds, level);
  // What rounding leaves over goes to the commonest entry.
  weights[weights.indexOf(Math.max(...weights))]! += 10000 - weights.reduce((sum, weight) => sum + weight);
  return weights
    .flatMap((weight, quality) => (weight ? `${quality || 1}:${weight}:${SUNDRIES_DROP + quality}` : []))
    .join(';');
}

const bands = [
  [70, '大师钓竿', 4, '传说中的钓鱼大师留下的杰作，再狡猾的鱼也逃不掉'],
  [30, '精制鱼竿', 3, '工匠反复打磨的鱼竿，水下最轻的动静也能察觉'],
  [5, '强效鱼竿', 2, '用黑铁加固过的鱼竿，经得起大鱼的拉扯'],
  [1, '传统鱼竿', 1, '湖边人家代代相传的竹竿，朴素又顺手'],
] as const;

export const FishRodCfg: ContentRow<'FishRodCfg'>[] = range(1, LEVELS).map(level => {
  const [, Name, picture, Desc] = bands.find(([from]) => level >= from)!;
  const Cost = interpolated(costs, level)[0]!;
  return { Id: level, Name, Desc, Cost, Icon: `ic_fishing_rod0${picture}`, Drop: drop(level) };
});
