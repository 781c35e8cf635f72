import { EAcitivityType, EItemId } from '../../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import { calendar } from '../../game/calendar';
import type { Feature } from '../../game/Feature';
import type { Goods } from '../../game/goods';
import { daily } from '../../game/renewing';
import { refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, give, summed } from '../items';
import { mailUnclaimed } from '../mail';
import { payGood, updateOrders } from '../orders';
import { retireTasks, startTasks, takeTaskRewards } from '../tasks';
import { activityBase, activityRun, activityState, activityTaskIds, requireActivity } from './registry';

const { ERROR_ACTIVITIES_REWARD_NOT, ERROR_PAY_ITEM_NO, ERROR_SHOP_MAX_BUY_NUM } = serverproto.ErrorCode;
const { PASS_WEEK, PASS_MONTH, TASK } = EAcitivityType;
const { BattlePass } = serverproto.TaskType;
const { EPayType_BPWeekOrder, EPayType_BPMonthOrder } = serverproto.PayGoodsType;

interface PassState {
  point: number;
  active: boolean;
  baseLevel: number;
  highLevel: number;
}
type Run = ReturnType<typeof activityBase>;

interface PassOptions {
  type: EAcitivityType;
  orderType: number;
  /** The pay shop that sells its luxury track. */
  shop: number;
  /** Brings the rewards that were not claimed when the pass ended. */
  mail: number;
  /** Its field in the messages. */
  field(run: Run, state: PassState): Properties<serverproto.SCBpOrderInfoChangeNtf>;
}

function pass({ field, ...options }: PassOptions) {
  const { type } = options;
  const first = (): PassState => ({ point: 0, active: false, baseLevel: 0, highLevel: 0 });
  const stateOf = activityState(`pass${type}`, type, first);
  return { ...options, stateOf, record: (turn: Turn) => field(activityBase(turn, type), stateOf(turn)) };
}

const week = pass({
  type: PASS_WEEK,
  orderType: 1,
  shop: EPayType_BPWeekOrder,
  mail: 13,
  field: (run, state) => ({ roleBpWeekOrder: { activityBase: run, weekData: state } }),
});
const month = pass({
  type: PASS_MONTH,
  orderType: 2,
  shop: EPayType_BPMonthOrder,
  mail: 14,
  field: (run, state) => ({ roleBpMonthOrder: { activityBase: run, monthData: state } }),
});
const both = [week, month];
type Pass = typeof week;

function show(turn: Turn, { orderType, record }: Pass): void {
  turn.changed(CMD.SC_BP_ORDER_INFO_CHANGE_NTF, () => ({ orderType, ...record(turn) }), orderType);
}

/**
 * Fetches the rewards of challenge tasks that are done, before the tasks or a pass end. The points count at once, also
 * for the pass that is `ending`; the rest comes by mail.
 */
function fetchTaskRewards(turn: Turn, ending?: Pass): void {
  const rewards = summed(takeTaskRewards(turn, BattlePass));
  addPoints(turn, rewards.find(({ key }) => key === EItemId.passExp)?.value ?? 0, ending);
  mailUnclaimed(
    turn,
    rewards.filter(({ key }) => key !== EItemId.passExp),
    '无畏之路挑战任务',
  );
}

function addPoints(turn: Turn, count: number, ending?: Pass): void {
  for (const pass of both.filter(one => one === ending || activityRun(turn, one.type))) {
    pass.stateOf(turn).point += count;
    show(turn, pass);
  }
}

function reachedLevels(turn: Turn, { stateOf }: Pass, activityId: number) {
  const { point } = stateOf(turn);
  const levels = turn.game.tables.rows('ActivityPassCfg');
  return levels.filter(({ ActivityId, Point }) => ActivityId === activityId && Point <= point);
}

/** Marks every reached level as claimed on the tracks that the role has, and gives the list of their rewards. */
function takeRewards(turn: Turn, of: Pass, activityId: number): Amount[] {
  const state = of.stateOf(turn);
  const rewards: Amount[] = [];
  for (const { Id, Free, Luxury } of reachedLevels(turn, of, activityId)) {
    if (Id > state.baseLevel) {
      state.baseLevel = Id;
      rewards.push(...amounts(Free));
    }
    if (state.active && Id > state.highLevel) {
      state.highLevel = Id;
      rewards.push(...amounts(Luxury));
    }
  }
  return summed(rewards);
}

function luxuryTrack(of: Pass): Goods {
  return {
    offer(turn, payGoodId) {
      const { tables } = turn.game;
      const { id, start: run } = requireActivity(turn, of.type);
      if (tables.find('ActivityPassCfg', { ActivityId: id })?.PayGoodId !== payGoodId) refuse(ERROR_PAY_ITEM_NO);
      if (of.stateOf(turn).active) refuse(ERROR_SHOP_MAX_BUY_NUM);
      return { ...payGood(tables, payGoodId), run };
    },
    deliver(turn) {
      of.stateOf(turn).active = true;
      show(turn, of);
      return [];
    },
  };
}

/** The week pass and the month pass: points reach levels, whose rewards lie on a free and a luxury track. */
export const passes: Feature = {
  requests: [
    request(CMD.CS_BP_ORDER_REWARD_REQ, CMD.SC_BP_ORDER_REWARD_ACK, (turn, { orderType }) => {
      const asked = both.find(one => one.orderType === orderType) ?? refuse();
      const rewards = takeRewards(turn, asked, requireActivity(turn, asked.type).id);
      if (!rewards.length) refuse(ERROR_ACTIVITIES_REWARD_NOT);
      show(turn, asked);
      return { rewardList: give(turn, rewards) };
    }),
  ],

  goods: {
    [week.shop]: luxuryTrack(week),
    [month.shop]: luxuryTrack(month),
  },

  receives: { [EItemId.passExp]: (turn, count) => addPoints(turn, count) },

  startup: turn => ({ ...week.record(turn), ...month.record(turn) }),

  on: {
    activityBegan(turn, { type }) {
      for (const begun of both) if (begun.type === type) show(turn, begun);
    },

    activityEnded(turn, { type, id, start }) {
      const ended = both.find(one => one.type === type);
      if (!ended) return;
      fetchTaskRewards(turn, ended);
      const luxuries = reachedLevels(turn, ended, id).flatMap(({ Luxury }) => amounts(Luxury));
      updateOrders(turn, ended.shop, start, summed(luxuries));
      const { point, active } = ended.stateOf(turn);
      // The first level needs no points; it is not mailed to those who never took part.
      if (point || active) mailUnclaimed(turn, takeRewards(turn, ended, id), ended.mail);
      show(turn, ended);
    },
  },
};

const taskRecord = (turn: Turn) => ({
  activityBase: activityBase(turn, TASK),
  taskData: { refreshTime: calendar.nextDay(turn.now) },
});

/** The run for which the role has today's tasks. */
const todayOf = daily('passTasksToday', () => ({ start: 0 }));

function endTasks(turn: Turn): void {
  fetchTaskRewards(turn);
  retireTasks(turn, BattlePass);
  turn.changed(CMD.SC_BATTLE_PASS_TASK_INFO_CHANGE_NTF, () => ({ roleBptask: taskRecord(turn) }));
}

function dealTasks(turn: Turn): void {
  const run = activityRun(turn, TASK);
  if (!run || todayOf(turn).start === run.start) return;
  todayOf(turn).start = run.start;
  endTasks(turn);
  startTasks(turn, BattlePass, activityTaskIds(turn.game.tables, run.id));
}

/** The challenge tasks, which bring pass points. They begin anew every day. */
export const passTasks: Feature = {
  startup: turn => ({ roleBptask: taskRecord(turn) }),

  settle: dealTasks,
  on: {
    activityBegan: dealTasks,
    activityEnded(turn, { type }) {
      if (type === TASK) endTasks(turn);
    },
  },
};
