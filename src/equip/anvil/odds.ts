import { permillage } from '../../core/common/numbers';
import type { Probability } from './AnvilDta';

export function weightOf({ arr }: Probability, quality: number): number {
  return arr.find(({ key }) => key === quality)?.val ?? 0;
}

/** A weight as players read it, such as "12.5%". */
export function chanceText(weight: number, total: number): string {
  return (weight && total && permillage(weight, total, 2, true)) || '0%';
}

/** The chance of one quality before and after a new level. */
export interface ProbabilityChange {
  key: number;
  pre: number;
  preTotal: number;
  now: number;
  nowTotal: number;
}

/** One entry for each quality that either level drops, the lowest first. */
export function probabilityChanges(before: Probability, after: Probability): ProbabilityChange[] {
  const qualities = new Set([...before.arr, ...after.arr].map(({ key }) => key));
  return [...qualities]
    .sort((a, b) => a - b)
    .map(key => ({
      key,
      pre: weightOf(before, key),
      preTotal: before.total,
      now: weightOf(after, key),
      nowTotal: after.total,
    }));
}
