/** Small helpers to write cells and rows. */
import { EItemId } from '../src/core/Enums';

/** The whole numbers from `from` to `to`. */
export function range(from: number, to: number): number[] {
  return Array.from({ length: Math.max(0, to - from + 1) }, (_, index) => from + index);
}

/** Items by name, with their counts or weights. Players see them in this order. */
export type Items = { readonly [name in keyof typeof EItemId]?: number };

/** Items by name, or by its id whatever has none. */
export type ItemEntry = Items | readonly [id: number, count: number];

/** The same, all by their ids. */
export function pairsOf(...entries: ItemEntry[]): (readonly [id: number, count: number])[] {
  return entries.flatMap(entry =>
    'length' in entry
      ? [entry]
      : Object.entries(entry).map(([name, count]) => [EItemId[name as keyof Items], count!] as const),
  );
}

/**
 * Items with their counts, as a cell: give({ coin: 100, spar: 50 }) is "1:100;2:50". Attributes, and items without a
 * name, go by their ids: give([24, 50]). Finished cells can stand among them.
 */
export function give(...entries: (ItemEntry | string)[]): string {
  return entries
    .flatMap(entry => (typeof entry === 'string' ? entry : pairsOf(entry).map(pair => pair.join(':'))))
    .join(';');
}

/** What the first purchase costs, the second and so on, as a cell: prices('spar', 100, 200) is "2:100;2:200". */
export function prices(item: keyof Items, ...counts: number[]): string {
  return give(...counts.map(count => ({ [item]: count })));
}

/** What a bag or a wheel can hold, as a cell. */
export function drops(...entries: (readonly [weight: number, item: number, least: number, most: number])[]): string {
  return entries.map(entry => entry.join(':')).join(';');
}

/** What a list has for an id of another one. The error names the list that lacks a new id. */
export function entryOf<T>(list: Record<number, T>, id: number, place: string): T {
  const entry = list[id];
  if (entry === undefined) throw new Error(`${id} has no entry in ${place}`);
  return entry;
}

/** Rounds to two leading digits, so that prices read well: 1234 becomes 1200. */
export function neat(value: number, round = Math.round): number {
  const step = 10 ** Math.max(0, Math.floor(Math.log10(Math.max(1, value))) - 1);
  return round(value / step) * step;
}

/** The value at `x` on the line through some points, which are in rising order. It stays level beyond both ends. */
export function interpolate(points: readonly (readonly [x: number, y: number])[], x: number): number {
  const [x0, y0] = points.findLast(([at]) => at <= x) ?? points[0]!;
  const [x1, y1] = points.find(([at]) => at >= x) ?? points.at(-1)!;
  return x1 === x0 ? y0 : y0 + ((y1 - y0) * (x - x0)) / (x1 - x0);
}

/** A text in one of the colours of the game's rich texts. */
export function green(text: string | number): string {
  return `<color=#00ab65>${text}</color>`;
}
