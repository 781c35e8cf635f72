import { EAcitivityType, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { happen } from '../../game/events';
import type { Feature } from '../../game/Feature';
import { type Purchases, usedToday, useToday } from '../../game/limits';
import { part } from '../../game/Role';
import { daily } from '../../game/renewing';
import { refuse, requestBy } from '../../game/requests';
import type { Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { amounts, give } from '../items';
import { mailUnclaimed } from '../mail';
import { activityBase, activityRun, activityState, requireActivity } from './registry';

const { ERROR_ACTIVITIES_HAS_REWARD, ERROR_ACTIVITIES_REWARD_NOT } = serverproto.ErrorCode;
const { RECHARGE_ACCUMULATE, RECHARGE_ACCUMULATE_DAY } = EAcitivityType;

/** A row without `Reward` is the free daily one. */
type Row = { Id: number; ActivityId: number; need: number; Reward: string; DayReward: string };

/** One of the two ladders. */
function ladder(type: EAcitivityType, mail: number, allRows: (tables: Tables) => Row[]) {
  const stateOf = activityState(`recharge${type}`, type, () => ({ total: 0, claimed: [] as number[] }));
  const today = daily(`recharge${type}Today`, () => ({ hasPaid: false }));
  /** Of the free daily rows. */
  const claimsOf = part<Purchases>(`recharge${type}Claims`, () => ({}));
  const rows = ({ game }: Turn, id?: number | null) =>
    allRows(game.tables).filter(({ ActivityId }) => ActivityId === id);
  const isClaimed = (turn: Turn, { Id, Reward }: Row) =>
    Reward ? stateOf(turn).claimed.includes(Id) : usedToday(claimsOf(turn.role), Id, turn.now) > 0;
  /** False for a reward that the role has. */
  const claim = (turn: Turn, row: Row) => {
    if (!row.Reward) return useToday(claimsOf(turn.role), row.Id, 1, turn.now);
    if (isClaimed(turn, row)) return false;
    stateOf(turn).claimed.push(row.Id);
    return true;
  };
  const record = (turn: Turn) => {
    const base = activityBase(turn, type);
    const claimed = rows(turn, base?.id).filter(row => isClaimed(turn, row));
    return { base, total: stateOf(turn).total, claimed: claimed.map(({ Id }) => Id) };
  };
  return { type, mail, stateOf, today, rows, isClaimed, claim, record };
}

const quota = ladder(RECHARGE_ACCUMULATE, 11, tables =>
  tables.rows('ActivityNumRechargeCfg').map(row => ({ ...row, need: row.Num })),
);
const days = ladder(RECHARGE_ACCUMULATE_DAY, 12, tables =>
  tables.rows('ActivityDayRechargeCfg').map(row => ({ ...row, need: row.DayNum })),
);
const ladderOf = (type: number) => [quota, days].find(one => one.type === type);

function quotaRecord(turn: Turn) {
  const { base, total, claimed } = quota.record(turn);
  return base && { base, totalQuota: total, totalQuotaReward: claimed };
}

function daysRecord(turn: Turn) {
  const { base, total, claimed } = days.record(turn);
  return base && { base, totalDay: total, totalDayReward: claimed };
}

function show(turn: Turn, type: number): void {
  const make = () =>
    type === RECHARGE_ACCUMULATE ? { totalRechargeQuota: quotaRecord(turn) } : { totalRechargeDay: daysRecord(turn) };
  turn.changed(CMD.SC_OPERATION_ACTIVITY_NTF, make, type);
}

/** Rewards for the yuan paid during an activity, and for the days with a payment. */
export const rechargeRewards: Feature = {
  unlock: EUnlockId.recharge,
  requests: [
    requestBy(
      CMD.CS_OPERATION_ACTIVITY_REWARD_REQ,
      CMD.SC_OPERATION_ACTIVITY_REWARD_ACK,
      'style',
      [RECHARGE_ACCUMULATE, RECHARGE_ACCUMULATE_DAY],
      (turn, { activityId, style, taskId }) => {
        requireActivity(turn, style, activityId);
        const { rows, stateOf, claim } = ladderOf(style)!;
        const row = rows(turn, activityId).find(({ Id }) => Id === taskId) ?? refuse();
        if (stateOf(turn).total < row.need) refuse(ERROR_ACTIVITIES_REWARD_NOT);
        if (!claim(turn, row)) refuse(ERROR_ACTIVITIES_HAS_REWARD);
        show(turn, style);
        return { reward: give(turn, amounts(row.Reward || row.DayReward)) };
      },
    ),
  ],

  startup: turn => ({ roleOperaActivity: { totalQuota: quotaRecord(turn), totalDay: daysRecord(turn) } }),

  on: {
    paid(turn, { price }) {
      happen(turn, serverproto.TaskEvent.Charge_Activity, price);
      if (activityRun(turn, RECHARGE_ACCUMULATE)) {
        quota.stateOf(turn).total += price;
        show(turn, RECHARGE_ACCUMULATE);
      }
      if (activityRun(turn, RECHARGE_ACCUMULATE_DAY) && !days.today(turn).hasPaid) {
        days.today(turn).hasPaid = true;
        days.stateOf(turn).total++;
        show(turn, RECHARGE_ACCUMULATE_DAY);
      }
    },

    activityBegan(turn, { type }) {
      if (ladderOf(type)) show(turn, type);
    },

    activityEnded(turn, { type, id }) {
      const ended = ladderOf(type);
      if (!ended) return;
      const { total } = ended.stateOf(turn);
      const open = ended.rows(turn, id).filter(row => row.need <= total && !ended.isClaimed(turn, row));
      mailUnclaimed(
        turn,
        open.flatMap(({ Reward }) => amounts(Reward)),
        ended.mail,
      );
      show(turn, type);
    },
  },

  newDay(turn) {
    show(turn, RECHARGE_ACCUMULATE);
    show(turn, RECHARGE_ACCUMULATE_DAY);
  },
};
