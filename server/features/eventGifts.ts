import { type Properties, serverproto } from '../../src/net/schema';
import { calendar } from '../game/calendar';
import type { Goods } from '../game/goods';
import { countPurchase, type Purchases, usedToday } from '../game/limits';
import { part } from '../game/Role';
import { refuse } from '../game/requests';
import { numberGroups } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { amounts, pay } from './items';

export interface EventGiftRules {
  /** The `ActivityId` of its rows in `ActivityGiftCfg`. */
  activityId: number;
  /** Refuses while the packs are not on sale to this role. */
  requireOnSale(turn: Turn): void;
  /** The error code for a pack whose limit is reached. */
  soldOut: serverproto.ErrorCode;
  /** Called after a purchase. */
  show?(turn: Turn): void;
}

/** The packs of an event with a schedule of its own, for money or for items, each with a daily limit. */
export function eventGifts(name: string, { activityId, requireOnSale, soldOut, show }: EventGiftRules) {
  const purchasesOf = part<Purchases>(name, () => ({}));
  const boughtToday = ({ role, now }: Turn, id: number) => usedToday(purchasesOf(role), id, now);

  function giftOf({ game }: Turn, id: number) {
    const row = game.tables.row('ActivityGiftCfg', id);
    return row?.ActivityId === activityId ? row : refuse(serverproto.ErrorCode.ERROR_PAY_ITEM_NO);
  }

  function giftRecord(turn: Turn): Properties<serverproto.GiftShopData> {
    const ids = Object.keys(purchasesOf(turn.role)).map(Number);
    return { buy: ids.map(goodsId => ({ goodsId, count: boughtToday(turn, goodsId) })).filter(({ count }) => count) };
  }

  const gifts: Goods = {
    offer(turn, id) {
      requireOnSale(turn);
      const { Name, RMB, Limit, BuyReward } = giftOf(turn, id);
      if (boughtToday(turn, id) >= (numberGroups(Limit)[0]?.[1] ?? 0)) refuse(soldOut);
      return { name: Name, price: RMB, brings: amounts(BuyReward) };
    },
    deliver(turn, { goodsId, time }) {
      const { Cost, BuyReward } = giftOf(turn, goodsId);
      pay(turn, amounts(Cost));
      countPurchase(purchasesOf(turn.role), goodsId, calendar.thisDay(turn.now), time);
      show?.(turn);
      return amounts(BuyReward);
    },
  };

  return { gifts, giftRecord };
}
