import { type Properties, serverproto } from '../../src/net/schema';
import type { Goods } from '../game/goods';
import { daily } from '../game/renewing';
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
  const boughtOf = daily<Record<number, number>>(name, () => ({}));

  function giftOf({ game }: Turn, id: number) {
    const row = game.tables.row('ActivityGiftCfg', id);
    return row?.ActivityId === activityId ? row : refuse(serverproto.ErrorCode.ERROR_PAY_ITEM_NO);
  }

  function giftRecord(turn: Turn): Properties<serverproto.GiftShopData> {
    return { buy: Object.entries(boughtOf(turn)).map(([goodsId, count]) => ({ goodsId: Number(goodsId), count })) };
  }

  const gifts: Goods = {
    offer(turn, id) {
      requireOnSale(turn);
      const { Name, RMB, Limit } = giftOf(turn, id);
      const [, limit = 0] = numberGroups(Limit).flat();
      if ((boughtOf(turn)[id] ?? 0) >= limit) refuse(soldOut);
      return { name: Name, price: RMB };
    },
    deliver(turn, { goodsId }) {
      const { Cost, BuyReward } = giftOf(turn, goodsId);
      pay(turn, amounts(Cost));
      boughtOf(turn)[goodsId] = (boughtOf(turn)[goodsId] ?? 0) + 1;
      show?.(turn);
      return amounts(BuyReward);
    },
  };

  return { gifts, giftRecord };
}
