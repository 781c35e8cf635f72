import type { EquipAutoMode } from '../../core/autoMode';
import type { EquipRecord } from '../../data/rows/items';

/** Whether the automatic mode keeps an ordinary piece for the player to see. */
export function keeps(settings: EquipAutoMode, piece: EquipRecord, raisesPower: () => boolean): boolean {
  const { suit, quality, power, andOr, attr1_on, attr2_on, attr1, attr2 } = settings;
  if (suit && piece.suitId) return true;
  if (piece.quality < quality) return false;
  const filters = [...(attr1_on ? [attr1] : []), ...(attr2_on ? [attr2] : [])];
  // Without a filter there is nothing to join the power with: "and" would break every upgrade down.
  if (!filters.length) return !power || raisesPower();
  const has = (id: number) => id === 0 || piece.exAttrList.some(({ key, value }) => key === id && value !== 0);
  const filtered = filters.some(filter => filter.every(has));
  if (!power) return filtered;
  return andOr ? filtered && raisesPower() : filtered || raisesPower();
}
