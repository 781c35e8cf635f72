import { PayGoodsQuota } from '../../src/core/Enums';
import { calendar, LATE } from './calendar';
import { part } from './Role';
import type { Turn } from './Turn';

/** How many of each goods were bought, or of each free use made, and when last. Milliseconds since 1970. */
export type Purchases = Record<number, { count: number; time: number }>;

/** When the day, week or month began for which a limit holds; 0 for one that never starts over by itself. */
export function quotaStart(quota: PayGoodsQuota, now: number): number {
  if (quota === PayGoodsQuota.day) return calendar.thisDay(now);
  if (quota === PayGoodsQuota.week) return calendar.thisWeek(now);
  return quota === PayGoodsQuota.month ? calendar.thisMonth(now) : 0;
}

/** How many of a goods count against a limit that holds since `start`. */
export function boughtSince(purchases: Purchases, goodsId: number, start: number): number {
  const { count = 0, time = 0 } = purchases[goodsId] ?? {};
  return time >= start ? count : 0;
}

/** Counts a purchase against such a limit. */
export function countPurchase(purchases: Purchases, goodsId: number, start: number, now: number, times = 1): void {
  purchases[goodsId] = { count: boughtSince(purchases, goodsId, start) + times, time: now };
}

export const usedToday = (uses: Purchases, id: number, now: number): number =>
  boughtSince(uses, id, calendar.thisDay(now));

/**
 * Takes one of `most` uses or purchases a day, or gives false. Shortly after five o'clock it is one that the former day has left:
 * the player may have begun before. `since` is when the uses were first to be had.
 */
export function useToday(uses: Purchases, id: number, most: number, now: number, since = 0): boolean {
  const before = Math.max(now - LATE, since);
  const time = usedToday(uses, id, now) || usedToday(uses, id, before) >= most ? now : before;
  if (usedToday(uses, id, time) >= most) return false;
  countPurchase(uses, id, calendar.thisDay(time), time);
  return true;
}

/** How often each role does something a day. */
export function dailyUses(name: string) {
  const usesOf = part<Purchases>(name, () => ({}));
  return {
    made: ({ role, now }: Turn): number => usedToday(usesOf(role), 0, now),
    /** Counts one more. The first `alike` of a day cost the same, so the former day's may still be counted for it. */
    count({ role, now }: Turn, alike = 1): void {
      const uses = usesOf(role);
      if (!useToday(uses, 0, alike, now)) countPurchase(uses, 0, calendar.thisDay(now), now);
    },
  };
}

/** When an event runs. */
interface Run {
  start: number;
  end: number;
}

/**
 * Whether the player is there at the end of an event. What was free on its last day he may have tapped before, on a bad
 * line, so it comes by mail.
 */
export const seesEnd = (turn: Turn, { end }: Run): boolean =>
  turn.now >= end && turn.now < end + LATE && turn.isThere(turn.role.id);

/** Takes the free daily gifts that he has left on that day. */
export function takeLeft<Gift extends { Id: number }>(turn: Turn, run: Run, uses: Purchases, gifts: Gift[]): Gift[] {
  return seesEnd(turn, run) ? gifts.filter(({ Id }) => useToday(uses, Id, 1, run.end - 1, run.start)) : [];
}
