import { EItemId } from '../../src/core/Enums';
import type { Turn } from '../game/Turn';
import { usefulRunes } from './cards/collection';
import { chestOf } from './chest';
import { fishingOf } from './fish/state';
import { isSpareHead } from './heads';
import { usefulPieces } from './heroes';
import { type Amount, amounts } from './items';
import { isSpareIllusion, usefulTraining } from './mounts';
import { isSparePotion } from './pet/state';
import { usefulSupplies } from './territory/state';

/** Whether an item only serves the upgrades of the anvil, the rod or the tank, which is at its last level. */
function isSpareMaterial({ game: { tables }, role }: Turn, itemId: number): boolean {
  const { rodLevel, tankLevel } = fishingOf(role);
  if (itemId === EItemId.speedcrystal) return !tables.row('ChestLvCfg', chestOf(role).level + 1);
  if (itemId === EItemId.iron) return !tables.row('FishRodCfg', rodLevel + 1);
  return itemId === EItemId.fishingcoin && !tables.row('FishBoxCfg', tankLevel + 1);
}

/** How many more of an item the role has use for, where that can be counted. */
const useful = (turn: Turn, itemId: number): number =>
  Math.min(...[usefulPieces, usefulRunes, usefulSupplies, usefulTraining].map(count => count(turn, itemId)));

/** Whether one more of an item would be of no use to the role. Nobody sells it such an item. */
export const isSpare = (turn: Turn, itemId: number): boolean =>
  isSpareIllusion(turn, itemId) ||
  isSpareHead(turn, itemId) ||
  isSparePotion(turn, itemId) ||
  isSpareMaterial(turn, itemId) ||
  !useful(turn, itemId);

/**
 * Whether the role can use up a gift pack, going by the item after its crystals, which makes up most of it. Nobody sells
 * it a larger one.
 */
export function canUseUp(turn: Turn, reward: string): boolean {
  const [, item] = amounts(reward);
  return !item || (!isSpare(turn, item.key) && useful(turn, item.key) >= item.value);
}

/** How many packs with this many of an item the role has use for. */
export const usefulPacks = (turn: Turn, { key, value }: Amount): number =>
  isSpare(turn, key) ? 0 : Math.ceil(useful(turn, key) / value);
