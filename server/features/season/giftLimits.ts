import { PayGoodsQuota } from '../../../src/core/Enums';
import { boughtSince, countPurchase, quotaStart, takeLeft, useToday } from '../../game/limits';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts } from '../items';
import { progressOf } from './progress';

/** The limit of a pack, and since when it holds. Without a shorter one it holds for the season. */
export function packLimit({ game, now }: Turn, goodsId: number): { quota: number; limit: number; start: number } {
  const [quota = 0, limit = 0] = numberGroups(game.tables.row('SeasonPetGiftCfg', goodsId)?.Limit ?? '').flat();
  return { quota, limit, start: quotaStart(quota, now) };
}

export function packsBought(turn: Turn, goodsId: number): number {
  return boughtSince(progressOf(turn).bought, goodsId, packLimit(turn, goodsId).start);
}

export function countPack(turn: Turn, goodsId: number): void {
  const { bought, season } = progressOf(turn);
  const { quota, limit, start } = packLimit(turn, goodsId);
  if (quota === PayGoodsQuota.day) useToday(bought, goodsId, limit, turn.now, season.start);
  else countPurchase(bought, goodsId, start, turn.now);
}

/** What the free daily pack of a season that has just ended holds, if it was left. */
export function leftPack(turn: Turn): Amount[] {
  const { bought, season } = progressOf(turn);
  const free = turn.game.tables.rows('SeasonPetGiftCfg').filter(row => row.SeasonId === season.id && !row.RMB);
  return takeLeft(turn, season, bought, free).flatMap(({ BuyReward }) => amounts(BuyReward));
}

/** All purchases that count now. */
export function purchases(turn: Turn): { goodsId: number; count: number }[] {
  const ids = Object.keys(progressOf(turn).bought).map(Number);
  return ids.map(goodsId => ({ goodsId, count: packsBought(turn, goodsId) })).filter(({ count }) => count);
}
