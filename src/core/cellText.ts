/** A cell as its table's file holds it. */
export type Cell = number | string | undefined;

export interface KeyVal {
  key: number;
  val: number;
}

/** Spaces around a text do not count, an empty text is 0, and what is missing or no number is NaN. */
export function toNumber(cell: Cell): number {
  return cell === undefined ? Number.NaN : Number(cell);
}

/** The pieces of a list joined by ";", without the empty ones. */
export function pieces(text: Cell): string[] {
  return text ? String(text).split(';').filter(Boolean) : [];
}

/** The first pair of a text, whatever follows it. */
export function strToPair(text: string): KeyVal {
  const [key, val] = text.split(':', 2);
  return { key: toNumber(key), val: toNumber(val) };
}

/** "33:800;195:20" as keys and values. */
export function strToKv(text: Cell): KeyVal[] {
  return pieces(text).map(strToPair);
}

/** The same pairs in the shape that server messages use for items and attributes. */
export function strToServerKv(text: Cell): { key: number; value: number }[] {
  return strToKv(text).map(({ key, val }) => ({ key, value: val }));
}

/**
 * "33:800;195:20" as ids and counts. Empty pieces count here: an empty text gives one pair {0, NaN},
 * so callers may read the first pair without asking for the length.
 */
export function strToObjArr(text: Cell): { id: number; num: number }[] {
  return String(text ?? '')
    .split(';')
    .map(strToObj);
}

/** The whole text as one id and count. */
export function strToObj(text: Cell): { id: number; num: number } {
  const { key: id, val: num } = strToPair(String(text ?? ''));
  return { id, num };
}
