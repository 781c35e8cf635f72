import type { Cell } from '../../core/cellText';

/** The leading whole number of a text: "2.5" gives 2, an empty text NaN. */
export function toWhole(text: Cell): number {
  return Number.parseInt(String(text), 10);
}

/**
 * Equality in lookups by column: a number equals a text that stands for it, and an empty text equals 0.
 * A missing cell equals only a missing value.
 */
export function sameCell(a: unknown, b: unknown): boolean {
  if (typeof a === 'number' && typeof b === 'string') return a === Number(b);
  if (typeof a === 'string' && typeof b === 'number') return Number(a) === b;
  return a === b;
}
