/** The digits of a whole number, the units first. */
export function digitsOf(value: number): number[] {
  return [...String(Math.abs(Math.trunc(value)))].reverse().map(Number);
}

/** How many places roll when a number changes, counted from the units: all that a counter would move, and a few for show. */
export function rollingPlaces(before: number, change: number): number {
  const old = digitsOf(before);
  const now = digitsOf(before + change);
  if (old.length !== now.length) return Math.max(old.length, now.length);
  const places = digitsOf(change).length;
  const rest = (before % 10 ** places) + change;
  const moved = String(rest).length + (rest < 0 ? 1 : 0);
  return Math.max(places, moved, now.findLastIndex((digit, place) => digit !== old[place]) + 1);
}
