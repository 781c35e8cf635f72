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
