import { PayGoodsQuota } from '../../src/core/Enums';
import { calendar } from './calendar';
import { part } from './Role';
import type { Turn } from './Turn';

/** By goods or free use: how many were bought or made, and when last. Milliseconds since 1970. */
export type Purchases = Record<number, { count: number; time: number }>;

/** When the day, week or month began for which a limit holds; 0 for one that never starts over by itself. */
export function quotaStart(quota: PayGoodsQuota, now: number): number {
  if (quota === PayGoodsQuota.day) return calendar.thisDay(now);
  if (quota === PayGoodsQuota.week) return calendar.thisWeek(now);
  return quota === PayGoodsQuota.month ? calendar.thisMonth(now) : 0;
}

/** How many of these goods count against a limit that has held since `start`. */
export function boughtSince(purchases: Purchases, goodsId: number, start: number): number {
  const { count = 0, time = 0 } = purchases[goodsId] ?? {};
  return time >= start ? count : 0;
}

/** Counts a purchase against such a limit, unless it was ordered (`Order.time`) before the limit's `start`. */
export function countPurchase(purchases: Purchases, goodsId: number, start: number, time: number, times = 1): void {
  if (time < start) return;
  purchases[goodsId] = { count: boughtSince(purchases, goodsId, start) + times, time };
}

export const usedToday = (uses: Purchases, id: number, now: number): number =>
  boughtSince(uses, id, calendar.thisDay(now));

/** Takes one of `most` uses or purchases a day, or gives false. */
export function useToday(uses: Purchases, id: number, most: number, now: number): boolean {
  if (usedToday(uses, id, now) >= most) return false;
  countPurchase(uses, id, calendar.thisDay(now), now);
  return true;
}

/** How often each role does something a day. */
export function dailyUses(name: string) {
  const usesOf = part<Purchases>(name, () => ({}));
  return {
    made: ({ role, now }: Turn): number => usedToday(usesOf(role), 0, now),
    count({ role, now }: Turn): void {
      countPurchase(usesOf(role), 0, calendar.thisDay(now), now);
    },
  };
}
