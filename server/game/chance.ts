/** Gives numbers from 0 to below 1. Rules take it from `game.random`, which tests seed. */
export type Random = () => number;

/** Draws one of the entries by their weights; nothing when none has a weight. */
export function drawBy<T>(random: Random, entries: readonly T[], weightOf: (entry: T) => number): T | undefined {
  let left = random() * entries.reduce((sum, entry) => sum + weightOf(entry), 0);
  return entries.find(entry => {
    left -= weightOf(entry);
    return left < 0;
  });
}

/** Draws a group of a cell by the weight at its beginning, such as one of "70:1001;30:1002". */
export function drawGroup(random: Random, groups: readonly (readonly number[])[]): readonly number[] | undefined {
  return drawBy(random, groups, ([weight = 0]) => weight);
}

/** Any one of the entries. */
export function pick<T>(random: Random, entries: readonly T[]): T | undefined {
  return entries[Math.floor(random() * entries.length)];
}

/** A whole number from `low` to `high`, both included. */
export function randomInt(random: Random, low: number, high: number): number {
  return low + Math.floor(random() * (high - low + 1));
}

/** The entries in a random order. */
export function shuffled<T>(random: Random, entries: readonly T[]): T[] {
  const left = [...entries];
  return entries.map(() => left.splice(Math.floor(random() * left.length), 1)[0]!);
}

/** The same number for the same text, as a seed for what must come out alike each time without being stored. */
export function seedOf(text: string): number {
  let value = 2_166_136_261;
  for (let i = 0; i < text.length; i++) value = Math.imul(value ^ text.charCodeAt(i), 16_777_619);
  return value >>> 0;
}
