// Rules of the tower that client and server share.

/** What can be done with a buff on offer. */
export enum BuffChoice {
  giveUp = 1,
  replace = 2,
  /** Into a free slot, or as a level more for the same buff. */
  take = 3,
}

/** Slots that the screens draw. */
export const BUFF_SLOTS = 10;

/** How high a record a sweep needs, and how many floors below it the sweep ends. */
const Sweep = { leastRecord: 30, margin: 20 } as const;

/** The floor on which a sweep leaves the player; nothing when no sweep is possible. */
export function sweepTarget(floor: number, record: number): number | undefined {
  return record >= Sweep.leastRecord && record - floor > Sweep.margin ? record - Sweep.margin : undefined;
}

/** The slots that are open on a floor; all of them above the top. */
export function slotsOn(floor: { BuffUnlock: number } | undefined): number {
  return floor?.BuffUnlock || BUFF_SLOTS;
}
