import { type Properties, serverproto } from '../../../src/net/schema';
import type { Goods } from '../../game/goods';
import { daily } from '../../game/renewing';
import { refuse } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { amounts, pay } from '../items';
import { isUnlocked } from '../unlocks';
import { ACTIVITY_ID, battleRound, CROSS_ARENA } from './rounds';

const { ERROR_PAY_ITEM_NO, ERROR_ARENA_No_By_Count } = serverproto.ErrorCode;

/** Today's purchases by gift. */
const boughtOf = daily<Record<number, number>>('crossArenaGifts', () => ({}));

function giftOf({ game }: Turn, id: number) {
  const row = game.tables.row('ActivityGiftCfg', id);
  return row?.ActivityId === ACTIVITY_ID ? row : refuse(ERROR_PAY_ITEM_NO);
}

export function giftRecord(turn: Turn): Properties<serverproto.GiftShopData> {
  return { buy: Object.entries(boughtOf(turn)).map(([goodsId, count]) => ({ goodsId: Number(goodsId), count })) };
}

/** The event's packs, for money or for crystals, while it is fought. */
export const gifts: Goods = {
  offer(turn, id) {
    battleRound(turn);
    if (!isUnlocked(turn.role, CROSS_ARENA)) refuse();
    const { Name, RMB, Limit } = giftOf(turn, id);
    const [, limit = 0] = numberGroups(Limit).flat();
    if ((boughtOf(turn)[id] ?? 0) >= limit) refuse(ERROR_ARENA_No_By_Count);
    return { name: Name, price: RMB };
  },

  deliver(turn, { goodsId }) {
    const { Cost, BuyReward } = giftOf(turn, goodsId);
    pay(turn, amounts(Cost));
    boughtOf(turn)[goodsId] = (boughtOf(turn)[goodsId] ?? 0) + 1;
    return amounts(BuyReward);
  },
};
