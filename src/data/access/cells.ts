/** A cell as its table's file holds it. */
export type Cell = number | string | undefined;

/** Spaces around the text do not count, an empty text is 0, and what is no number is NaN. */
export function toNumber(cell: Cell): number {
  return cell === undefined ? Number.NaN : Number(cell);
}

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

/** The pieces of a list joined by ";", without the empty ones. */
export function pieces(text: Cell): string[] {
  return text ? String(text).split(';').filter(Boolean) : [];
}

export interface KeyVal {
  key: number;
  val: number;
}

/** The first pair of a text, whatever follows it. */
export function strToPair(text: string): KeyVal {
  const [key, val] = text.split(':', 2);
  return { key: toNumber(key), val: toNumber(val) };
}
