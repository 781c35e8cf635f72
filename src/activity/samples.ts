import { G_FunUnlockMgr } from '../adventure/FunUnlockMgr';
import { enterSampleRole } from '../adventure/main/sampleRole';
import { EUnlockId, TASK_STATE } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { TableHelper } from '../core/TableHelper';
import { TimeMgr } from '../core/TimeMgr';
import { CMD, serverproto } from '../net/schema';
import { ActivityTaskCFGUtils } from './registry/ActivityCFGUtils';
import { G_SevenDaySignInData } from './seven_day/SevenDaySignInData';

const { TaskType } = serverproto;
const HOUR = 3_600_000;

/** The first tasks of a group are claimed, the next ones done, the others under way. */
function tasks(groupId: number, taskType: number, claimed: number, done: number) {
  return ActivityTaskCFGUtils.getCFGById(groupId)!.TaskId.map((taskId, index) => {
    const [taskEvent = 0, need = 0] = TableHelper.getConfig('TaskCfg', taskId)!.TaskCondition.split(':').map(Number);
    const open = index >= claimed + done;
    const over = index < claimed ? TASK_STATE.TASK_STATE_REWARD : TASK_STATE.TASK_STATE_COMPLETED;
    const progress = [{ key: taskEvent, value: open ? Math.floor(need * 0.4) : need }];
    return { taskId, taskType, taskEvent, state: open ? TASK_STATE.TASK_STATE_NONE : over, progress };
  });
}

/** For pictures: a role in the middle of all activities. */
export function enterActivities(): void {
  enterSampleRole(true);
  G_FunUnlockMgr.funUnlock.push(EUnlockId.firstPurchase, 22, 26, 31, 36, 39, 47, 48, 63, 69);
  const now = TimeMgr.Instance.serverTime;
  const base = (id: number, hours = 100) => ({
    id,
    status: serverproto.ActivityStatus.Starting,
    endTime: Math.floor((now + hours * HOUR) / 1000),
  });
  const push = EventMgr.Instance.NetEvent.Dispatch.bind(EventMgr.Instance.NetEvent);
  const taskChangeList = [
    ...tasks(10001, TaskType.BattlePass, 1, 2),
    ...tasks(10002, TaskType.ServerOpening, 22, 1),
    ...tasks(10003, TaskType.ServerOpening, 2, 1),
    ...tasks(10021, TaskType.OperaActivity, 1, 2),
    ...tasks(10010, TaskType.CardActivity, 1, 1),
    ...tasks(10011, TaskType.CardActivity, 1, 1),
    ...tasks(10014, TaskType.CardActivityNew, 1, 2),
    ...tasks(10015, TaskType.CardActivityNew, 0, 1),
  ];
  push(CMD.SC_TASK_CHANGE_NTF, new serverproto.SCTaskChangeNtf({ taskChangeList }));
  push(
    CMD.SC_OPERATION_ACTIVITY_NTF,
    new serverproto.SCOperationActivityNtf({
      totalRechargeQuota: { base: base(2001), totalQuota: 98, totalQuotaReward: [10001] },
      totalRechargeDay: { base: base(2003, 260), totalDay: 2, totalDayReward: [10000, 10001] },
      serverOpening: {
        base: base(4001, 230),
        exchange: { exchange: { 1: 1, 6: 2, 8: 3 }, exchangeTotalCnt: { 29: 3300 } },
      },
      serverOpeningRush: { base: base(4002, 20) },
      luckDice: {
        base: base(5001, 80),
        curPos: 6,
        rollCount: 7,
        totalCount: 64,
        curScore: 64,
        task: {
          style: TaskType.OperaActivity,
          task: ActivityTaskCFGUtils.getTaskIds(5001),
          dayReset: Math.floor((now + 9 * HOUR) / 1000),
        },
        diceReward: { 10004: 1, 10008: 3 },
        progressReward: [10001],
      },
      cardActivity: { base: base(7001), curSummonCount: 40 },
    }),
  );
  const buyList = [{ bagId: 300602, buyNum: 1 }];
  const roleBpbag = { activityBase: base(3006), bagData: { buyList, id: 1, baseCount: 1 } };
  push(CMD.SC_BATTLE_PASS_BAG_INFO_CHANGE_NTF, new serverproto.SCBattlePassBagInfoChangeNtf({ roleBpbag }));
  const roleBptask = { activityBase: base(3004), taskData: { refreshTime: now + 9 * HOUR } };
  push(CMD.SC_BATTLE_PASS_TASK_INFO_CHANGE_NTF, new serverproto.SCBattlePassTaskInfoChangeNtf({ roleBptask }));
  const sign = { activityBase: base(3005), signInData: { curDay: 3, dayFreeAwardIds: [10001], dayLuxyAwardIds: [] } };
  push(CMD.SC_BATTLE_PASS_SIGN_CHANGE_NTF, new serverproto.SCBattlePassSignChangeNtf({ sign }));
  const orders = {
    roleBpWeekOrder: {
      activityBase: base(3001),
      weekData: { point: 130, active: true, baseLevel: 10102, highLevel: 10102 },
    },
    roleBpMonthOrder: { activityBase: base(3003, 600), monthData: { point: 230, baseLevel: 20101 } },
  };
  for (const orderType of [1, 2]) {
    push(CMD.SC_BP_ORDER_INFO_CHANGE_NTF, new serverproto.SCBpOrderInfoChangeNtf({ orderType, ...orders }));
  }
  const heroCall = { activitiesType: 3001, activitiesId: 9002, startTime: 1, endTime: now + 50 * HOUR };
  const packs = [8001, 8002, 8003, 8006].map(activitiesId => ({ ...heroCall, activitiesType: 2001, activitiesId }));
  const activityDataList = [{ ...heroCall, summonCard: { summonCount: 34 } }, ...packs];
  push(CMD.SC_ACTIVITIES_CHANGE_NTF, new serverproto.SCActivitiesChangeNtf({ activityDataList }));
  push(CMD.SC_HERALD_CHANGE_NTF, new serverproto.SCHeraldChangeNtf({ data: { claimedList: [] } }));
  G_SevenDaySignInData.setData([2, 2, 1, 0, 0, 0, 0]);
}

/** A window of the activities, opened with some arguments. */
export const windowSample = (...args: unknown[]) => ({ args, before: enterActivities });
