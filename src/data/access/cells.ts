/** A cell as its table's file holds it. */
export type Cell = number | string | undefined;

/** Blanks around the text do not count, an empty text is 0, and what is no number is NaN. */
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

/** "2:100" as two numbers; whatever is missing is NaN. */
function pair(text: string): [number, number] {
  const [first, second] = text.split(':', 2);
  return [toNumber(first), toNumber(second)];
}

export interface KeyVal {
  key: number;
  val: number;
}

export interface IdNum {
  id: number;
  num: number;
}

/** "33:800;195:20" as keys and values. */
export function strToKv(text: Cell): KeyVal[] {
  return pieces(text).map(strToPair);
}

/** The first pair of a text, whatever follows it. */
export function strToPair(text: string): KeyVal {
  const [key, val] = pair(text);
  return { key, val };
}

/** The same pairs in the shape that server messages use for items and attributes. */
export function strToServerKv(text: Cell): { key: number; value: number }[] {
  return pieces(text).map(piece => {
    const [key, value] = pair(piece);
    return { key, value };
  });
}

/**
 * "33:800;195:20" as ids and counts. Empty pieces count here: an empty text gives one pair {0, NaN},
 * so callers may read the first pair without asking for the length.
 */
export function strToObjArr(text: Cell): IdNum[] {
  return String(text ?? '')
    .split(';')
    .map(strToObj);
}

/** The whole text as one id and count. */
export function strToObj(text: Cell): IdNum {
  const [id, num] = pair(String(text ?? ''));
  return { id, num };
}
