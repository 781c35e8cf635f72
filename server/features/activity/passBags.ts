import { EAcitivityType, EGlobalId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { calendar } from '../../game/calendar';
import type { ActivityRun } from '../../game/events';
import type { Feature } from '../../game/Feature';
import { type Purchases, usedToday, useToday } from '../../game/limits';
import { part } from '../../game/Role';
import { refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, give } from '../items';
import { mailUnclaimed } from '../mail';
import { showCelebration } from './celebration';
import { boughtGifts, offerGift, takeGift } from './gifts';
import { activityBase, activityRunById, activityState, requireActivity } from './registry';

const { ERROR_ACTIVITIES_HAS_REWARD, ERROR_ACTIVITIES_REWARD_NOT, ERROR_PAY_ITEM_NO } = serverproto.ErrorCode;
const { GIFT, CELEBRATION, OPENING } = EAcitivityType;

/** The gifts of the two opening activities are sold and counted as bags, too. */
const sellers: readonly number[] = [GIFT, CELEBRATION, OPENING];

/** Bags counted towards the next reward, and how many such rewards were claimed. */
const stateOf = activityState('passBags', GIFT, () => ({ count: 0, claims: 0 }));
/** Of the free daily reward, by its global value. */
const claimsOf = part<Purchases>('passBagsClaims', () => ({}));

/** The rewards for bought bags follow one another, and the last one repeats. */
function nextReward(turn: Turn) {
  const id = activityBase(turn, GIFT)?.id;
  const rows = turn.game.tables.rows('ActivityGiftRateCfg').filter(({ ActivityId }) => ActivityId === id);
  return rows[Math.min(stateOf(turn).claims, rows.length - 1)];
}

/** Nothing while too few bags were bought. */
function takeReward(turn: Turn): Amount[] | undefined {
  const state = stateOf(turn);
  const row = nextReward(turn);
  if (!row?.rate || state.count < row.rate) return undefined;
  state.count -= row.rate;
  state.claims++;
  return amounts(row.RateReward);
}

const record = (turn: Turn) => ({
  activityBase: activityBase(turn, GIFT),
  bagData: {
    refreshTime: calendar.nextDay(turn.now),
    dayReward: usedToday(claimsOf(turn.role), EGlobalId.battlePassDailyReward, turn.now) > 0,
    buyList: boughtGifts(turn, sellers).map(({ goodsId, count }) => ({ bagId: goodsId, buyNum: count })),
    id: nextReward(turn)?.Id ?? 0,
    baseCount: stateOf(turn).count,
  },
});

function show(turn: Turn): void {
  turn.changed(CMD.SC_BATTLE_PASS_BAG_INFO_CHANGE_NTF, () => ({ roleBpbag: record(turn) }));
}

const giftOf = ({ game }: Turn, PayGoodId: number) =>
  (PayGoodId && game.tables.find('ActivityGiftCfg', { PayGoodId })) || refuse(ERROR_PAY_ITEM_NO);

function onRunChange(turn: Turn, { type }: ActivityRun): void {
  if (sellers.includes(type)) show(turn);
}

/** The gift bags of the battle pass, with a free daily reward and rewards for the number bought. */
export const passBags: Feature = {
  requests: [
    request(CMD.CS_BATTLE_PASS_BAG_DAY_REWARD_GET_REQ, CMD.SC_BATTLE_PASS_BAG_DAY_REWARD_GET_ACK, turn => {
      requireActivity(turn, GIFT);
      if (!useToday(claimsOf(turn.role), EGlobalId.battlePassDailyReward, 1, turn.now))
        refuse(ERROR_ACTIVITIES_HAS_REWARD);
      show(turn);
      return { rewardList: give(turn, amounts(turn.game.tables.global(EGlobalId.battlePassDailyReward))) };
    }),

    request(CMD.CS_BATTLE_PASS_BAG_ACC_REWARD_GET_REQ, CMD.SC_BATTLE_PASS_BAG_ACC_REWARD_GET_ACK, (turn, { id }) => {
      requireActivity(turn, GIFT);
      const rewards = (id === nextReward(turn)?.Id && takeReward(turn)) || refuse(ERROR_ACTIVITIES_REWARD_NOT);
      show(turn);
      return { rewardList: give(turn, rewards) };
    }),
  ],

  goods: {
    [serverproto.PayGoodsType.EPayType_BPBag]: {
      offer: (turn, payGoodId) => offerGift(turn, giftOf(turn, payGoodId).Id, sellers),
      deliver(turn, { goodsId, time }) {
        const { Id, ActivityId } = giftOf(turn, goodsId);
        const seller = activityRunById(turn, ActivityId)?.type;
        if (seller === GIFT) stateOf(turn).count++;
        if (seller === CELEBRATION) showCelebration(turn);
        show(turn);
        return takeGift(turn, Id, time);
      },
    },
  },

  startup: turn => ({ roleBpbag: record(turn) }),

  on: {
    activityBegan: onRunChange,
    activityEnded(turn, run) {
      onRunChange(turn, run);
      if (run.type !== GIFT) return;
      const items: Amount[] = [];
      for (let rewards = takeReward(turn); rewards; rewards = takeReward(turn)) items.push(...rewards);
      mailUnclaimed(turn, items, '无畏礼包豪华');
    },
  },

  newDay: show,
};
