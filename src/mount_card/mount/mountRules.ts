/** `Type` of the mounts that only change the look. */
export const ILLUSION = 2;

/** `style` of the riding request. */
export enum RidingStyle {
  /** Puts manuals into the current level. */
  fill = 1,
  /** Passes the last level of a stage with credentials. */
  advance = 2,
}

export type UnlockCondition = { item: number; count: number } | { level: number };

/** Reads `UnlockType` of a mount: "1:item:count" is a price, any other kind names a riding level. */
export function unlockCondition(cell: string): UnlockCondition {
  const [kind, first = 0, count = 0] = cell.split(':').map(Number);
  return kind === 1 ? { item: first, count } : { level: first };
}
