import { serverproto } from '../../../src/net/schema';
import type { Offer } from '../../game/goods';
import { boughtSince, countPurchase, type Purchases, quotaStart } from '../../game/limits';
import { part } from '../../game/Role';
import { refuse } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, pay } from '../items';
import { usefulPacks } from '../spares';
import { activityRunById } from './registry';

const { ERROR_ACTIVITIES_NOT, ERROR_PAY_ITEM_NO, ERROR_SHOP_MAX_BUY_NUM } = serverproto.ErrorCode;

/** By row of `ActivityGiftCfg`. */
const purchasesOf = part<Purchases>('activityGifts', () => ({}));

/**
 * A gift with the run that sells it, if there is one, and how often it was bought since its limit began to hold. No
 * more are left than the role has use for, going by the prize.
 */
function lookUp(turn: Turn, giftId: number) {
  const gift = turn.game.tables.row('ActivityGiftCfg', giftId);
  const run = gift && activityRunById(turn, gift.ActivityId);
  const [[quota = 0, limit = 0] = []] = numberGroups(gift?.Limit ?? '');
  const start = Math.max(run?.start ?? 0, quotaStart(quota, turn.now));
  const [prize] = run ? amounts(gift.BuyReward) : [];
  const useful = prize ? usefulPacks(turn, prize) : limit;
  const count = Math.max(boughtSince(purchasesOf(turn.role), giftId, start), limit - useful);
  return { gift, run, start, count, limit };
}

/** For `Goods.offer`: refuses a gift that no running activity of these kinds sells, or whose limit is reached. */
export function offerGift(turn: Turn, giftId: number, types: readonly number[]): Offer {
  const { gift, run, count, limit } = lookUp(turn, giftId);
  if (!gift) return refuse(ERROR_PAY_ITEM_NO);
  if (!run) return refuse(ERROR_ACTIVITIES_NOT);
  if (!types.includes(run.type)) refuse(ERROR_PAY_ITEM_NO);
  if (count >= limit) refuse(ERROR_SHOP_MAX_BUY_NUM);
  return { name: gift.Name, price: gift.RMB, brings: amounts(gift.BuyReward) };
}

/** For `Goods.deliver`: counts the purchase, takes a price in items, and gives the list of fixed rewards. */
export function takeGift(turn: Turn, giftId: number, time: number): Amount[] {
  const { gift, run, start } = lookUp(turn, giftId);
  if (!gift || !run) return refuse(ERROR_ACTIVITIES_NOT);
  pay(turn, amounts(gift.Cost));
  countPurchase(purchasesOf(turn.role), giftId, start, time);
  return amounts(gift.BuyReward);
}

/** The purchases that count now, in the running activities of some kinds. Show them again in `newDay`. */
export function boughtGifts(turn: Turn, types: readonly number[]): { goodsId: number; count: number }[] {
  return turn.game.tables.rows('ActivityGiftCfg').flatMap(({ Id }) => {
    const { run, count } = lookUp(turn, Id);
    return run && count && types.includes(run.type) ? [{ goodsId: Id, count }] : [];
  });
}
