import { boughtSince, countPurchase, quotaStart } from '../../game/limits';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { progressOf } from './progress';

/** The limit of a pack, and since when it holds. Without a shorter one it holds for the season. */
export function packLimit({ game, now }: Turn, goodsId: number): { limit: number; start: number } {
  const [quota = 0, limit = 0] = numberGroups(game.tables.row('SeasonPetGiftCfg', goodsId)?.Limit ?? '').flat();
  return { limit, start: quotaStart(quota, now) };
}

export function packsBought(turn: Turn, goodsId: number): number {
  return boughtSince(progressOf(turn).bought, goodsId, packLimit(turn, goodsId).start);
}

export function countPack(turn: Turn, goodsId: number, time: number): void {
  countPurchase(progressOf(turn).bought, goodsId, packLimit(turn, goodsId).start, time);
}

/** All purchases that count now. */
export function purchases(turn: Turn): { goodsId: number; count: number }[] {
  const ids = Object.keys(progressOf(turn).bought).map(Number);
  return ids.map(goodsId => ({ goodsId, count: packsBought(turn, goodsId) })).filter(({ count }) => count);
}
