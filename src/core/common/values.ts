/**
 * A deep copy. Maps, sets and patterns keep their kind; anything else is copied as JSON would keep it.
 * Nothing for a value that JSON cannot write, such as a circle.
 */
export function clone<T>(value: T): T | undefined {
  return copy(value) as T | undefined;
}

function copy(value: unknown): unknown {
  if (value instanceof Map) return new Map([...value].map(([key, member]) => [key, copy(member)]));
  if (value instanceof Set) return new Set([...value].map(copy));
  if (value instanceof RegExp) return new RegExp(value.source, value.flags);
  try {
    return JSON.parse(JSON.stringify(value));
  } catch {
    return undefined;
  }
}

/** How many members a record has. */
export function count(record: object): number {
  return Object.keys(record).length;
}

/** The member of an enumeration whose key reads like the value: the name of a number. */
export function getEnumDesc<E extends object>(value: number | string, enumeration: E): E[keyof E] | undefined {
  return enumeration[String(value) as keyof E];
}

/** Whether a value is a 64-bit number as messages carry it. */
export function isPbLong(value: unknown): value is { unsigned: boolean; high: number; low: number } {
  return typeof value === 'object' && value !== null && 'unsigned' in value && 'high' in value && 'low' in value;
}

/** A whole number from `min` to `max`, both included. */
export function randmonNum(min = 0, max = 99): number {
  return min + Math.floor(Math.random() * (max - min + 1));
}

/** Any number from `low` to below `high`. */
export function between(low: number, high: number): number {
  return low + Math.random() * (high - low);
}

export function getRandItem<T>(list: readonly T[]): T {
  return list[randmonNum(0, list.length - 1)]!;
}

/** Copies of the elements in random order. */
export function shuffle<T>(list: readonly T[]): T[] {
  const mixed = clone([...list]) ?? [...list];
  for (let i = mixed.length - 1; i > 0; i--) {
    const j = randmonNum(0, i);
    [mixed[i], mixed[j]] = [mixed[j]!, mixed[i]!];
  }
  return mixed;
}
