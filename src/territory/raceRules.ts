// The rules of a race for a cart. The client's estimate and the server's end of the race both come from here.

export const OWNER = 0;
export const VISITOR = 1;
export const NO_RACE = -1;
export type Side = typeof OWNER | typeof VISITOR;

/** A cart stands between the owner's end at 0 and the visitor's end at 2. */
export const MIDDLE = 1;

export enum RefreshStyle {
  normal = 0,
  ad = 1,
}

/** Up to `key` gathers in a day, workers have `val` percent of their speed. The last step holds for the rest. */
export interface FatigueStep {
  key: number;
  val: number;
}

/** Times are seconds, 0 without a race. */
export interface Race {
  win: number;
  positionPer: number;
  gatherStart: number;
  gatherEnd: number;
}

/** One side's pull at a cart. */
export interface Pull {
  /** `Time` of the resource. */
  baseTime: number;
  position: number;
  side: Side;
  workers: number;
  opponents: number;
  /** Percent, by `efficiency`. */
  speed: number;
  /** Percent that the home's level takes off. */
  timeOff: number;
}

/** The steps of a home whose level allows `extraGathers` more. */
export function raisedSteps(steps: readonly FatigueStep[], extraGathers: number): FatigueStep[] {
  return steps.map(({ key, val }) => ({ key: key + extraGathers, val }));
}

export function efficiency(steps: readonly FatigueStep[], gathers: number): number {
  return (steps.find(({ key }) => key >= gathers) ?? steps.at(-1))?.val ?? 100;
}

/** The side with more workers; the owner wins ties. */
export function leadingSide(owner: number, visitor: number): Side | typeof NO_RACE {
  if (!owner && !visitor) return NO_RACE;
  return owner >= visitor ? OWNER : VISITOR;
}

export function positionAt({ win, positionPer, gatherStart, gatherEnd }: Race, now: number): number {
  if (!gatherStart || win === NO_RACE) return positionPer;
  const left = Math.min(1, Math.max(0, (gatherEnd - now) / Math.max(1, gatherEnd - gatherStart)));
  return win === OWNER ? positionPer * left : 2 - (2 - positionPer) * left;
}

/** Whole seconds until the cart reaches the end of the side that pulls. */
export function pullSeconds({ baseTime, position, side, workers, opponents, speed, timeOff }: Pull): number {
  const distance = side === OWNER ? position : 2 - position;
  const alone = Math.max((baseTime * distance) / workers / (speed / 100), 0);
  return Math.floor((Math.floor(alone * (1 + opponents / workers)) * (100 - timeOff)) / 100);
}

/** The price of the next worker; the last entry holds beyond the list. */
export function workerPrice<T>(prices: readonly T[], owned: number): T {
  return prices[owned - 1] ?? prices.at(-1)!;
}

export function refreshPrice<T>(prices: readonly T[], madeToday: number): T {
  return prices[madeToday] ?? prices.at(-1)!;
}
