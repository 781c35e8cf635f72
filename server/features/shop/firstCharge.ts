import { EChargeType, EGlobalId, PayGoodsType } from '../../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import { calendar, DAY } from '../../game/calendar';
import type { Feature } from '../../game/Feature';
import { part } from '../../game/Role';
import { refuse, request } from '../../game/requests';
import { shared } from '../../game/shared';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { amounts, give, summed } from '../items';
import { payGood, totalPaid } from '../orders';

const { ERROR_PAY_ITEM_NO, ERROR_PAY_NOT_OPEN, ERROR_SHOP_MAX_BUY_NUM } = serverproto.ErrorCode;
const { ERROR_PAY_SPECIAL_REWARD_CLAIMED: CLAIMED, ERROR_PAY_SPECIAL_REWARD_NOT_BUY: NOT_BOUGHT } =
  serverproto.ErrorCode;

/** How long the one-yuan offer and the reward for recharging early run for a new role. */
const OFFER_TIME = 3 * DAY;
const ALL_DAYS = [1, 2, 3];

interface Bundle {
  /** The day of the calendar on which it was bought. */
  day: number;
  claimedDays: number[];
}

const stateOf = part('firstCharge', () => ({
  bundles: {} as Record<number, Bundle>,
  timeRewardCanClaim: false,
  timeRewardClaimed: false,
}));

/** Buyers in a zone by the place of the tier, from 1. */
const buyers = shared<Record<number, number>>('firstChargeBuyers', () => ({}));

const offerEnd = ({ role }: Turn) => role.createTime + OFFER_TIME;
const dayOf = (turn: Turn, { day }: Bundle) => Math.min(calendar.day(turn.now) - day + 1, ALL_DAYS.length);
const rowOf = ({ game }: Turn, id: number) => game.tables.row('RechargeFirstCfg', id) ?? refuse(ERROR_PAY_ITEM_NO);

/** What an offer brings on each of its days. */
function rewardsOf(turn: Turn, id: number) {
  const { BuyRewardOne, BuyRewardTwo, BuyRewardThree } = rowOf(turn, id);
  return [BuyRewardOne, BuyRewardTwo, BuyRewardThree].map(amounts);
}

const timeReward = ({ game }: Turn) => numberGroups(game.tables.global(EGlobalId.earlyRechargeFrame))[0] ?? [];

function tierIds({ game }: Turn): number[] {
  const tiers = game.tables.rows('RechargeFirstCfg').filter(({ Type }) => Type === EChargeType.firstPay);
  return tiers.sort((a, b) => a.SortId - b.SortId).map(({ Id }) => Id);
}

function record(turn: Turn): Properties<serverproto.RolePayActivity> {
  const { bundles, timeRewardCanClaim, timeRewardClaimed } = stateOf(turn.role);
  return {
    goods: Object.entries(bundles).map(([id, bundle]) => ({
      goodsId: Number(id),
      curDay: dayOf(turn, bundle),
      claimedDays: bundle.claimedDays,
    })),
    firstCharge: { endTime: offerEnd(turn), timeRewardCanClaim, timeRewardClaimed },
  };
}

function show(turn: Turn): void {
  turn.changed(CMD.SC_PAY_ACTIVITY_CHANGE_NTF, () => ({ rolePayActivity: record(turn) }));
}

function beginTier(turn: Turn, id: number): void {
  stateOf(turn.role).bundles[id] = { day: calendar.day(turn.now), claimedDays: [] };
  const place = tierIds(turn).indexOf(id) + 1;
  const counts = buyers.edit(turn);
  counts[place] = (counts[place] ?? 0) + 1;
}

/** The three first-charge tiers, which pay out over three days; their bundle, the second charge and the one-yuan offer. */
export const firstCharge: Feature = {
  requests: [
    request(CMD.CS_RECHARGE_INFO_REQ, CMD.SC_RECHARGE_INFO_ACK, turn => ({ firstTotal: buyers.read(turn) ?? {} })),

    request(
      CMD.CS_ROLE_FIRST_CHARGE_DAY_REWARD_REQ,
      CMD.SC_ROLE_FIRST_CHARGE_DAY_REWARD_ACK,
      (turn, { rechargeFirstId }) => {
        const rewards = rewardsOf(turn, rechargeFirstId);
        const bundle = stateOf(turn.role).bundles[rechargeFirstId] ?? refuse(NOT_BOUGHT);
        const day = bundle.claimedDays.length + 1;
        if (day > dayOf(turn, bundle)) refuse(CLAIMED);
        bundle.claimedDays.push(day);
        show(turn);
        return { rewardList: give(turn, rewards[day - 1]!) };
      },
    ),

    request(CMD.CS_ROLE_FIRST_CHARGE_TIME_REWARD_REQ, CMD.SC_ROLE_FIRST_CHARGE_TIME_REWARD_ACK, turn => {
      const state = stateOf(turn.role);
      if (!state.timeRewardCanClaim) refuse(NOT_BOUGHT);
      if (state.timeRewardClaimed) refuse(CLAIMED);
      state.timeRewardClaimed = true;
      show(turn);
      return { rewardList: give(turn, [{ key: timeReward(turn)[1] ?? refuse(), value: 1 }]) };
    }),
  ],

  goods: {
    [PayGoodsType.EPayType_FirstCharge]: {
      offer(turn, id) {
        const { tables } = turn.game;
        const { Type, PayGoodId } = rowOf(turn, id);
        const { bundles } = stateOf(turn.role);
        const ids = Type === EChargeType.firstPayDiscount ? tierIds(turn) : [id];
        if (ids.some(one => bundles[one])) refuse(ERROR_SHOP_MAX_BUY_NUM);
        const earned = totalPaid(turn.role) >= tables.globalNumber(EGlobalId.oneYuanOfferThreshold);
        if (Type === EChargeType.oneRMBPay && (!earned || turn.now >= offerEnd(turn))) refuse(ERROR_PAY_NOT_OPEN);
        // Given at once if one of the tiers was bought in another way before this order is paid.
        return { ...payGood(tables, PayGoodId), brings: summed(ids.flatMap(one => rewardsOf(turn, one).flat())) };
      },
      deliver(turn, { goodsId }) {
        const { Type, BuyRewardOne } = rowOf(turn, goodsId);
        show(turn);
        if (Type === EChargeType.firstPay) {
          beginTier(turn, goodsId);
          return [];
        }
        if (Type === EChargeType.firstPayDiscount) for (const id of tierIds(turn)) beginTier(turn, id);
        // It is paid out at once, so that no day is left to claim.
        stateOf(turn.role).bundles[goodsId] = { day: calendar.day(turn.now), claimedDays: [...ALL_DAYS] };
        return amounts(BuyRewardOne);
      },
    },
  },

  on: {
    paid(turn, { time }) {
      const state = stateOf(turn.role);
      const [yuan = Number.POSITIVE_INFINITY] = timeReward(turn);
      if (state.timeRewardCanClaim || time >= offerEnd(turn) || totalPaid(turn.role) < yuan) return;
      state.timeRewardCanClaim = true;
      show(turn);
    },
  },

  startup: turn => ({ rolePayactivity: record(turn) }),

  newDay(turn) {
    const bundles = Object.values(stateOf(turn.role).bundles);
    if (bundles.some(({ claimedDays }) => claimedDays.length < ALL_DAYS.length)) show(turn);
  },
};
