type Cell = number | string | undefined;

/** Spaces around a text do not count, an empty text is 0, and what is missing or no number is NaN. */
function toNumber(text: string | undefined): number {
  return text === undefined ? Number.NaN : Number(text);
}

/** "2:100" as two numbers. */
function pair(text: string): [number, number] {
  const [first, second] = text.split(':');
  return [toNumber(first), toNumber(second)];
}

function pieces(text: Cell): string[] {
  return String(text ?? '')
    .split(';')
    .filter(Boolean);
}

/** "33:800;195:20" as keys and values. */
export function strToKv(text: Cell): { key: number; val: number }[] {
  return pieces(text).map(piece => {
    const [key, val] = pair(piece);
    return { key, val };
  });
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
  const [id, num] = pair(String(text ?? ''));
  return { id, num };
}
