import { tagsOf } from '../../pet/petRules';

// Rules of the pet schedule and the pet crusade that client and server share.

/** How many quick crusades or draws one request may ask for. */
export const BATCH_SIZES: readonly number[] = [1, 10];
/** The `style` of the limited draw that is the treasury. */
export const TREASURY_STYLE = 1;

/** Whether a pet with this `Label` cell has the trait to which a boss is weak. */
export const hitsWeakness = (label: string | number | undefined, weakness: number | undefined): boolean =>
  tagsOf(label).includes(weakness ?? 0);

/** What a pet earns in one period, from the amount of its quality. */
export const yieldOf = (amount: number, label: string | number | undefined, weakness: number | undefined): number =>
  hitsWeakness(label, weakness) ? 2 * amount : amount;
