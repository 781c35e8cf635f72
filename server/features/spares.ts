import type { Turn } from '../game/Turn';
import { isSpareHead } from './heads';
import { usefulPieces } from './heroes';
import type { Amount } from './items';
import { isSpareIllusion, isSpareTraining } from './mounts';
import { isSpareBone } from './territory/state';

/** Whether one more of an item would be of no use to the role. Nobody sells it such an item. */
export const isSpare = (turn: Turn, itemId: number): boolean =>
  isSpareIllusion(turn, itemId) ||
  isSpareTraining(turn, itemId) ||
  isSpareHead(turn, itemId) ||
  isSpareBone(turn, itemId) ||
  !usefulPieces(turn, itemId);

/** How many packs with so many of an item the role has use for. */
export const usefulPacks = (turn: Turn, { key, value }: Amount): number =>
  isSpare(turn, key) ? 0 : Math.ceil(usefulPieces(turn, key) / value);
