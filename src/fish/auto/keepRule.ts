import type { FishAutoMode } from '../../core/autoMode';
import { E_FISH_TYPE } from '../fishRules';

type Values = readonly { key: number; value: number }[];

export interface Catch {
  Type: number;
  Quality: number;
  variation: boolean;
  attrList: Values;
  exAttrList: Values;
}

/** The filter of automatic fishing: true keeps a catch for the player to see. `lowest` is the rod's lowest quality. */
export function keeps(settings: FishAutoMode, fish: Catch, lowest: number, raisesPower: () => boolean): boolean {
  const { quality, power, andOr, attr1_on, attr2_on, attr3_on, mutation } = settings;
  if (fish.Type === E_FISH_TYPE.type_5 || fish.Quality < Math.max(quality, lowest)) return false;
  if (!(power || attr1_on || attr2_on || attr3_on || mutation)) return true;
  if (mutation && fish.variation) return true;

  const has = (id: number) =>
    !id || [...fish.attrList, ...fish.exAttrList].some(({ key, value }) => key === id && value);
  const wanted =
    (attr1_on && settings.attr1.every(has)) ||
    (attr2_on && settings.attr2.every(has)) ||
    (attr3_on && fish.Type === E_FISH_TYPE.type_4 && has(settings.attr3));
  if (!power) return wanted;
  // "And" without an attribute to ask for is by power alone.
  const needsBoth = andOr && (attr1_on || attr2_on || attr3_on);
  return needsBoth ? wanted && raisesPower() : wanted || raisesPower();
}
