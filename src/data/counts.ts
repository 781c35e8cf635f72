import type { EItemId, EItemType } from '../core/Enums';

/** How many the player has of an item; nothing while the record that tells has not come. */
type Count = (itemId: number) => number | undefined;

/**
 * Counts what lies in no bag: a single item that is kept like money, or all items of a type. Each feature hands
 * in what it keeps at the end of its data object's module.
 */
export const currencies: Partial<Record<EItemId, Count>> = {};
export const itemTypes: Partial<Record<EItemType, Count>> = {};

export function supplyCurrency(part: typeof currencies): void {
  Object.assign(currencies, part);
}

export function supplyItemType(part: typeof itemTypes): void {
  Object.assign(itemTypes, part);
}
