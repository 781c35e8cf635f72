import { BASE_ATTR } from '../core/Enums';

/** Attribute values by `BASE_ATTR` id. A missing one counts as 0. */
export type Attributes = Readonly<Record<number, number>>;

/** The four attributes that every fighter has: the final value, its flat part and the multiplier in thousandths. */
export const baseAttributes = [
  { final: BASE_ATTR.atk, flat: BASE_ATTR.baseAtk, rate: BASE_ATTR.multAtk },
  { final: BASE_ATTR.maxHp, flat: BASE_ATTR.baseMaxHp, rate: BASE_ATTR.multMaxHp },
  { final: BASE_ATTR.def, flat: BASE_ATTR.baseDef, rate: BASE_ATTR.multDef },
  { final: BASE_ATTR.agi, flat: BASE_ATTR.baseAgi, rate: BASE_ATTR.multAgi },
] as const;

const ids = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** Chances in battle, the resistances to them, and what strengthens or weakens single effects. */
export const attackRates: readonly number[] = ids(BASE_ATTR.vampRate, BASE_ATTR.stunRate);
export const resistRates: readonly number[] = ids(BASE_ATTR.reVampRate, BASE_ATTR.reStunRate);
export const otherRates: readonly number[] = ids(BASE_ATTR.damAddRate, BASE_ATTR.counterDamReRate);
const rateAttributes = [...attackRates, ...resistRates, ...otherRates];

/** Whether an attribute counts in per mille: all but the base attributes and their flat parts do. */
export function isPermillage(id: number): boolean {
  return !baseAttributes.some(({ final, flat }) => id === final || id === flat);
}

/** The final value of a base attribute: its flat part raised by its multiplier. */
export function finalValue(attributes: Attributes, { flat, rate }: (typeof baseAttributes)[number]): number {
  return Math.floor(((attributes[flat] ?? 0) * (1000 + (attributes[rate] ?? 0))) / 1000);
}

/**
 * The fight power of a set of attributes. `weight` gives what one point of an attribute counts;
 * `factor` and `bonus` are the global values `fightPowerFactor` and `fightPowerBonus`.
 */
export function fightPower(
  attributes: Attributes,
  weight: (attribute: number) => number,
  factor: number,
  bonus: number,
): number {
  let base = 0;
  for (const attribute of baseAttributes) base += finalValue(attributes, attribute) * weight(attribute.final);
  let rates = 1;
  for (const attribute of rateAttributes) rates += (attributes[attribute] ?? 0) * weight(attribute);
  return Math.max(0, Math.floor(factor * Math.sqrt(Math.max(0, base)) * rates + bonus));
}
