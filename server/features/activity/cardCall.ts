import { EAcitivityType } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import type { Feature } from '../../game/Feature';
import type { Turn } from '../../game/Turn';
import { mailUnclaimed } from '../mail';
import { retireTasks, startTasks } from '../tasks';
import { activityBase, activityName, activityRuns, activityTaskIds } from './registry';
import { showRoleActivities, summonCounts } from './roleActivities';

const { CARD_CALL, CARD_CALL_NEW } = EAcitivityType;
const { TaskEvent, TaskType } = serverproto;

/** `SubType` of the role activity that counts heroes. All others count cards. */
const HERO_CALL = 2;

const taskTypes: Record<number, number> = {
  [CARD_CALL]: TaskType.CardActivity,
  [CARD_CALL_NEW]: TaskType.CardActivityNew,
};

function record(turn: Turn) {
  const base = activityBase(turn, CARD_CALL);
  return base && { base, curSummonCount: summonCounts(turn.role)[base.id!] ?? 0 };
}

function show(turn: Turn, type: number): void {
  if (type === CARD_CALL_NEW) showRoleActivities(turn);
  else turn.changed(CMD.SC_OPERATION_ACTIVITY_NTF, () => ({ cardActivity: record(turn) }), CARD_CALL);
}

function countSummons(turn: Turn, times: number, heroes: boolean): void {
  const counts = summonCounts(turn.role);
  for (const { type, id } of [...activityRuns(turn, CARD_CALL), ...activityRuns(turn, CARD_CALL_NEW)]) {
    if ((turn.game.tables.row('ActivityNewCfg', id)?.SubType === HERO_CALL) !== heroes) continue;
    counts[id] = (counts[id] ?? 0) + times;
    show(turn, type);
  }
}

/** Card call and hero call: summons are counted, and the ladder of their milestones is made of tasks. */
export const cardCall: Feature = {
  startup: turn => ({ roleOperaActivity: { cardActivity: record(turn) } }),

  on: {
    [TaskEvent.Card_Summon_No_Acc_Activity]: (turn, times) => countSummons(turn, times, false),
    [TaskEvent.Hero_Summon_No_Acc_Activity]: (turn, times) => countSummons(turn, times, true),

    activityBegan(turn, { type, id }) {
      const taskType = taskTypes[type];
      if (!taskType) return;
      summonCounts(turn.role)[id] = 0;
      startTasks(turn, taskType, activityTaskIds(turn.game.tables, id));
      show(turn, type);
    },

    activityEnded(turn, { type, id }) {
      const taskType = taskTypes[type];
      if (!taskType) return;
      const { tables } = turn.game;
      mailUnclaimed(turn, retireTasks(turn, taskType, activityTaskIds(tables, id)), activityName(tables, id));
      show(turn, type);
    },
  },
};
