import { PayGoodsQuota } from '../../../src/core/Enums';
import { serverproto } from '../../../src/net/schema';
import { calendar } from '../../game/calendar';
import type { Offer } from '../../game/goods';
import { part } from '../../game/Role';
import { refuse } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, pay } from '../items';
import { activityRunById } from './registry';

const { ERROR_ACTIVITIES_NOT, ERROR_PAY_ITEM_NO, ERROR_SHOP_MAX_BUY_NUM } = serverproto.ErrorCode;

/** Purchases by row of `ActivityGiftCfg`. A count holds for the run that began at `start`, and ends at `until`. */
const purchasesOf = part<Record<number, { count: number; start: number; until: number }>>('activityGifts', () => ({}));

const renewals: Record<number, (now: number) => number> = {
  [PayGoodsQuota.day]: calendar.nextDay,
  [PayGoodsQuota.week]: calendar.nextWeek,
  [PayGoodsQuota.month]: calendar.nextMonth,
};

/** A gift with the run that sells it, if there is one, and how often it was bought within its limit's period. */
function lookUp(turn: Turn, giftId: number) {
  const gift = turn.game.tables.row('ActivityGiftCfg', giftId);
  const run = gift && activityRunById(turn, gift.ActivityId);
  const purchase = purchasesOf(turn.role)[giftId];
  const count = purchase && purchase.start === run?.start && turn.now < purchase.until ? purchase.count : 0;
  const [[quota = 0, limit = 0] = []] = numberGroups(gift?.Limit ?? '');
  return { gift, run, count, quota, limit };
}

/** For `Goods.offer`: refuses a gift that no running activity of these kinds sells, or whose limit is reached. */
export function offerGift(turn: Turn, giftId: number, types: readonly number[]): Offer {
  const { gift, run, count, limit } = lookUp(turn, giftId);
  if (!gift) return refuse(ERROR_PAY_ITEM_NO);
  if (!run) return refuse(ERROR_ACTIVITIES_NOT);
  if (!types.includes(run.type)) refuse(ERROR_PAY_ITEM_NO);
  if (count >= limit) refuse(ERROR_SHOP_MAX_BUY_NUM);
  return { name: gift.Name, price: gift.RMB };
}

/** For `Goods.deliver`: counts the purchase, takes a price in items, and gives the list of fixed rewards. */
export function takeGift(turn: Turn, giftId: number): Amount[] {
  const { gift, run, count, quota } = lookUp(turn, giftId);
  if (!gift || !run) return refuse(ERROR_ACTIVITIES_NOT);
  pay(turn, amounts(gift.Cost));
  purchasesOf(turn.role)[giftId] = {
    count: count + 1,
    start: run.start,
    until: renewals[quota]?.(turn.now) ?? run.end,
  };
  return amounts(gift.BuyReward);
}

/** The purchases that count now, in the running activities of some kinds. Show them again in `newDay`. */
export function boughtGifts(turn: Turn, types: readonly number[]): { goodsId: number; count: number }[] {
  return Object.keys(purchasesOf(turn.role)).flatMap(key => {
    const { run, count } = lookUp(turn, Number(key));
    return run && count && types.includes(run.type) ? [{ goodsId: Number(key), count }] : [];
  });
}
