/** `PoolId` of the card summon. */
export const CARD_POOL = 1;
/** The only lineup that players edit. */
export const LINEUP = 0;

/** A card's id is 10000 times its quality, and a number from 1. */
export const qualityOf = (card: number): number => Math.floor(card / 10000);

/** How many slots of the lineup are open at a role level. */
export function openSlots(thresholds: readonly (string | number)[], level: number): number {
  return thresholds.filter(threshold => Number(threshold) <= level).length;
}
