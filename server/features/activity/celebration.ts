import { EAcitivityType, EItemId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import type { Feature } from '../../game/Feature';
import { refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, give, holding, multiplied, pay, summed } from '../items';
import { mailEarned, mailUnclaimed } from '../mail';
import { retireTasks, startTasks } from '../tasks';
import { boughtGifts } from './gifts';
import { activityBase, activityRun, activityState, activityTaskIds, requireActivity } from './registry';

const { ERROR_ACTIVITIES_EXCHANGE_NUM_LIMIT, ERROR_ACTIVITIES_REWARD_NOT } = serverproto.ErrorCode;
const { CELEBRATION } = EAcitivityType;
const { ServerOpening } = serverproto.TaskType;

/** `Type` of the exchange rows that are paid for points gained; the others are goods. */
const MILESTONE = 1;
/** At once, of goods without a limit. */
const MAX_COUNT = 99;

const stateOf = activityState('celebration', CELEBRATION, () => ({
  exchanged: {} as Record<number, number>,
  gained: 0,
}));

function record(turn: Turn) {
  const base = activityBase(turn, CELEBRATION);
  const { exchanged, gained } = stateOf(turn);
  const exchange = { exchange: exchanged, exchangeTotalCnt: { [EItemId.galacoin]: gained } };
  return base && { base, exchange, gift: { buy: boughtGifts(turn, [CELEBRATION]) } };
}

export function showCelebration(turn: Turn): void {
  turn.changed(CMD.SC_OPERATION_ACTIVITY_NTF, () => ({ serverOpening: record(turn) }), CELEBRATION);
}

const isReached = (turn: Turn, need: string) => stateOf(turn).gained >= amounts(need)[0]!.value;

/** Buys goods for all points that are left, the dearest first. */
function spendRest(turn: Turn, activityId: number): Amount[] {
  const { exchanged } = stateOf(turn);
  const goods = turn.game.tables
    .rows('ActivityExchangeCfg')
    .filter(({ ActivityId, Type }) => ActivityId === activityId && Type !== MILESTONE)
    .map(row => ({ ...row, price: amounts(row.NeedItem)[0]?.value ?? 0 }))
    .sort((a, b) => b.price - a.price);
  return goods.flatMap(({ Id, Num, NeedItem, RewardItem, price }) => {
    const left = Num > 0 ? Num - (exchanged[Id] ?? 0) : MAX_COUNT;
    const count = price && Math.min(left, Math.floor(holding(turn, EItemId.galacoin) / price));
    if (!count) return [];
    pay(turn, multiplied(amounts(NeedItem), count));
    return multiplied(amounts(RewardItem), count);
  });
}

/** The celebration of a new zone: tasks bring points, which reach milestones and buy goods. */
export const celebration: Feature = {
  requests: [
    request(
      CMD.CS_OPERATION_ACTIVITY_EXCHANGE_REQ,
      CMD.SC_OPERATION_ACTIVITY_EXCHANGE_ACK,
      (turn, { exchangeId, count }) => {
        const row = turn.game.tables.row('ActivityExchangeCfg', exchangeId) ?? refuse();
        requireActivity(turn, CELEBRATION, row.ActivityId);
        if (count < 1 || count > MAX_COUNT) refuse();
        const { exchanged } = stateOf(turn);
        const total = (exchanged[exchangeId] ?? 0) + count;
        if (row.Num > 0 && total > row.Num) refuse(ERROR_ACTIVITIES_EXCHANGE_NUM_LIMIT);
        if (row.Type !== MILESTONE) pay(turn, multiplied(amounts(row.NeedItem), count));
        else if (!isReached(turn, row.NeedItem)) refuse(ERROR_ACTIVITIES_REWARD_NOT);
        exchanged[exchangeId] = total;
        showCelebration(turn);
        return { reward: give(turn, multiplied(amounts(row.RewardItem), count)) };
      },
    ),
  ],

  /** After the end nothing else can be had for the points, even for those that a mail brings. */
  settle(turn) {
    const { id } = activityBase(turn, CELEBRATION) ?? {};
    if (!id || activityRun(turn, CELEBRATION) || !holding(turn, EItemId.galacoin)) return;
    mailEarned(turn, spendRest(turn, id), {
      title: '剩余庆典积分兑换奖励',
      content: '您剩余的庆典积分已自动兑换，以下是您的奖励，请查收！',
    });
  },

  startup: turn => ({ roleOperaActivity: { serverOpening: record(turn) } }),

  on: {
    gained(turn, itemId, count) {
      if (itemId !== EItemId.galacoin || !activityRun(turn, CELEBRATION)) return;
      stateOf(turn).gained += count;
      showCelebration(turn);
    },

    activityBegan(turn, { type, id }) {
      if (type !== CELEBRATION) return;
      startTasks(turn, ServerOpening, activityTaskIds(turn.game.tables, id));
      showCelebration(turn);
    },

    activityEnded(turn, { type, id }) {
      if (type !== CELEBRATION) return;
      const { tables } = turn.game;
      // The points of tasks that were done and not claimed count as if they had been.
      const unclaimed = summed(retireTasks(turn, ServerOpening, activityTaskIds(tables, id)));
      const points = unclaimed.filter(({ key }) => key === EItemId.galacoin);
      stateOf(turn).gained += points[0]?.value ?? 0;
      give(turn, points);
      const open = tables
        .rows('ActivityExchangeCfg')
        .filter(row => row.ActivityId === id && row.Type === MILESTONE)
        .filter(row => isReached(turn, row.NeedItem) && !stateOf(turn).exchanged[row.Id]);
      const others = unclaimed.filter(({ key }) => key !== EItemId.galacoin);
      mailUnclaimed(turn, [...others, ...open.flatMap(({ RewardItem }) => amounts(RewardItem))], '开服庆典');
      showCelebration(turn);
    },
  },

  newDay(turn) {
    if (activityRun(turn, CELEBRATION)) showCelebration(turn);
  },
};
