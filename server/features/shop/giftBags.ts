import { ERechargeGiftType, PayGoodsQuota, PayGoodsType } from '../../../src/core/Enums';
import { parseZonedTime } from '../../../src/data/zonedTime';
import { serverproto } from '../../../src/net/schema';
import { calendar, ZONE_OFFSET } from '../../game/calendar';
import type { Feature } from '../../game/Feature';
import { refuse } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts } from '../items';
import { payGood, totalPaid } from '../orders';
import { canUseUp, isSpare } from '../spares';
import { isUnlocked } from '../unlocks';
import { editPurchase, payShopRecords, purchasesOf } from './purchases';

const { ERROR_PAY_ITEM_NO, ERROR_PAY_NOT_OPEN, ERROR_SHOP_MAX_BUY_NUM } = serverproto.ErrorCode;
const { EPayType_GiftBag: GIFTS, EPayType_Gold: CRYSTALS } = PayGoodsType;

const Shown = { function: 1, dates: 2, zoneDays: 3 } as const;

/** The display condition of a gift bag; see `Row_RechargeGiftCfg`. */
function isOnSale(turn: Turn, condition: string): boolean {
  const [kind, first = '', second = '', days] = condition.split(condition.includes(';') ? ';' : ':');
  switch (Number(kind)) {
    case Shown.function:
      return isUnlocked(turn.role, Number(first));
    case Shown.dates:
      return turn.now >= parseZonedTime(first, ZONE_OFFSET) && turn.now <= parseZonedTime(second, ZONE_OFFSET);
    case Shown.zoneDays:
      return turn.zoneDay >= Number(first) && turn.zoneDay < Number(first) + Number(days);
    default:
      return true;
  }
}

/** The limits of gift bags start over at midnight, not at five o'clock like the rest of the game. */
function periodEnd(quota: number, now: number): number {
  if (quota === PayGoodsQuota.day) return calendar.next({ hour: 0 }, now);
  if (quota === PayGoodsQuota.week) return calendar.next({ hour: 0, weekday: 1 }, now);
  if (quota !== PayGoodsQuota.month) return 0;
  const date = new Date(now + ZONE_OFFSET);
  return Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + 1) - ZONE_OFFSET;
}

function giftOf({ game }: Turn, id: number) {
  const gift = game.tables.row('RechargeGiftCfg', id) ?? refuse(ERROR_PAY_ITEM_NO);
  const [[quota = 0, limit = Number.POSITIVE_INFINITY] = []] = numberGroups(gift.Limit);
  return { ...gift, quota, limit };
}

const packOf = ({ game }: Turn, id: number) => game.tables.row('RechargeGoldCfg', id) ?? refuse(ERROR_PAY_ITEM_NO);

function crystals(turn: Turn, packId: number): Amount[] {
  const { GetItem, FirstRewards } = packOf(turn, packId);
  const isFirst = !purchasesOf(turn.role, CRYSTALS)[packId]?.buyNum;
  return [...amounts(GetItem), ...(isFirst ? amounts(FirstRewards) : [])];
}

/** Gift bags, which have a limit for each period, and crystal packs, whose first purchase gives double. */
export const giftBags: Feature = {
  goods: {
    [GIFTS]: {
      offer(turn, id) {
        const { Condition1, Condition2, limit, PayGoodId, BuyReward } = giftOf(turn, id);
        if (!isOnSale(turn, Condition1) || !isOnSale(turn, Condition2)) refuse(ERROR_PAY_NOT_OPEN);
        if ((purchasesOf(turn.role, GIFTS)[id]?.buyNum ?? 0) >= limit) refuse(ERROR_SHOP_MAX_BUY_NUM);
        return { ...payGood(turn.game.tables, PayGoodId), brings: amounts(BuyReward) };
      },
      deliver(turn, { goodsId, time }) {
        const { quota, BuyReward } = giftOf(turn, goodsId);
        const purchase = editPurchase(turn, GIFTS, goodsId);
        purchase.refreshTime = periodEnd(quota, turn.now);
        if (periodEnd(quota, time) === purchase.refreshTime) purchase.buyNum++;
        return amounts(BuyReward);
      },
    },

    [CRYSTALS]: {
      offer(turn, id) {
        const { Condition, PayGoodId } = packOf(turn, id);
        if (totalPaid(turn.role) < Condition) refuse(ERROR_PAY_NOT_OPEN);
        return { ...payGood(turn.game.tables, PayGoodId), brings: crystals(turn, id) };
      },
      deliver(turn, { goodsId }) {
        const items = crystals(turn, goodsId);
        editPurchase(turn, CRYSTALS, goodsId).buyNum++;
        return items;
      },
    },
  },

  startup: ({ role }) => ({ rolePay: { shopList: payShopRecords(role) } }),

  /** Bags that the role cannot use up are sold out. */
  newDay(turn) {
    for (const { Id, BuyReward } of turn.game.tables.rows('RechargeGiftCfg')) {
      if (canUseUp(turn, BuyReward)) continue;
      const soldOut = { buyNum: giftOf(turn, Id).limit, refreshTime: calendar.nextDay(turn.now) };
      Object.assign(editPurchase(turn, GIFTS, Id), soldOut);
    }
  },

  settle(turn) {
    // Of those that are offered one after another, what the role has no more use for counts as bought.
    for (const { Id, Type, BuyReward } of turn.game.tables.rows('RechargeGiftCfg')) {
      if (Type !== ERechargeGiftType.type_2 || purchasesOf(turn.role, GIFTS)[Id]) continue;
      if (amounts(BuyReward).every(({ key }) => isSpare(turn, key))) editPurchase(turn, GIFTS, Id).buyNum = 1;
    }
    for (const [id, { buyNum, refreshTime }] of Object.entries(purchasesOf(turn.role, GIFTS))) {
      if (buyNum && refreshTime && refreshTime <= turn.now) editPurchase(turn, GIFTS, Number(id)).buyNum = 0;
    }
  },
};
