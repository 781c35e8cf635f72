import { PayGoodsQuota } from '../../../src/core/Enums';
import { daily } from '../../game/renewing';
import type { Turn } from '../../game/Turn';
import { progressOf } from './progress';

const today = daily('seasonGiftsToday', () => ({ bought: {} as Record<number, number> }));

/** Where the purchases of packs with this kind of limit are counted. All but daily limits last for the season. */
export function boughtUnder(turn: Turn, quota: number): Record<number, number> {
  return quota === PayGoodsQuota.day ? today(turn).bought : progressOf(turn).bought;
}

export function purchases(turn: Turn): { goodsId: number; count: number }[] {
  const bought = { ...today(turn).bought, ...progressOf(turn).bought };
  return Object.entries(bought).map(([id, count]) => ({ goodsId: Number(id), count }));
}
