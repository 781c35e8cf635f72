import { TaskData, type TaskEntry } from '../../adventure/TaskData';
import { makeData } from '../../core/DataMgr';
import { EAcitivityType } from '../../core/Enums';
import { SingleBase } from '../../core/SingleFactory';
import { serverproto } from '../../net/schema';
import { ActivityTaskCFGUtils } from '../registry/ActivityCFGUtils';
import { G_ActivityData } from '../registry/ActivityData';
import { ActivityGiftCFGUtils } from '../registry/ActivityGiftUtils';
import { supplyActivity } from '../registry/receivers';
import { claimableTasks } from '../shared/rewards';

const { CARD_CALL, CARD_CALL_NEW } = EAcitivityType;

export enum CardCallTab {
  tasks = 1,
  ladder = 2,
  gifts = 3,
}

/** The role activity that counts hero summons, and the only one with gifts. */
export const HERO_CALL = 9002;

/** `Type` of gifts that are paid with money. */
const FOR_MONEY = 1;

type Groups = { [tab in CardCallTab]?: number };

/** Rows of `ActivityTaskCfg`: of the base activity, and of the role activities by their ids. */
const baseGroups: Groups = { [CardCallTab.tasks]: 10011, [CardCallTab.ladder]: 10010 };
const roleGroups: Record<number, Groups> = {
  9001: { [CardCallTab.tasks]: 10013, [CardCallTab.ladder]: 10012 },
  [HERO_CALL]: { [CardCallTab.tasks]: 10015, [CardCallTab.ladder]: 10014 },
};

/** Rewards for summoning cards or heroes. `activityId` is given for role activities only. */
export class ActivityCardCallData extends SingleBase {
  private m_cardCallCount = 0;

  override clear(): void {
    this.m_cardCallCount = 0;
  }

  setData(record: serverproto.RoleCardActivity | undefined): void {
    this.m_cardCallCount = record?.curSummonCount ?? 0;
  }

  getCardCallCount(type: EAcitivityType, activityId = 0): number {
    if (type === CARD_CALL) return this.m_cardCallCount;
    return G_ActivityData.getRoleActivity(type, activityId)?.summonCard?.summonCount ?? 0;
  }

  getActivityTaskIdByTab(type: EAcitivityType, activityId: number | undefined, tab: CardCallTab): number | undefined {
    if (type === CARD_CALL) return baseGroups[tab];
    return type === CARD_CALL_NEW ? roleGroups[activityId ?? 0]?.[tab] : undefined;
  }

  getTaskType(type: EAcitivityType): serverproto.TaskType {
    return type === CARD_CALL ? serverproto.TaskType.CardActivity : serverproto.TaskType.CardActivityNew;
  }

  getTaskList(type: EAcitivityType, groupId: number | undefined): TaskEntry[] {
    const rows = taskIdsOf(groupId).map(Id => ({ Id }));
    return TaskData.Instance.getTaskList(rows, this.getTaskType(type));
  }

  getClaimableTaskIds(type: EAcitivityType, activityId: number | undefined, tab: CardCallTab): number[] {
    return claimableTasks(taskIdsOf(this.getActivityTaskIdByTab(type, activityId, tab)), this.getTaskType(type));
  }

  /** Whether something can be claimed on a tab, or on any. */
  rdpCheck(type: EAcitivityType, activityId?: number, tab?: CardCallTab): boolean {
    if (!tab) {
      return [CardCallTab.gifts, CardCallTab.tasks, CardCallTab.ladder].some(t => this.rdpCheck(type, activityId, t));
    }
    if (tab !== CardCallTab.gifts) return this.getClaimableTaskIds(type, activityId, tab).length > 0;
    const gifts = activityId === HERO_CALL ? ActivityGiftCFGUtils.getCFGByActivityId(activityId) : [];
    return gifts.some(
      ({ Id, Type, RMB }) => Type === FOR_MONEY && !RMB && G_ActivityData.getGiftIdBuyLeftNum(type, Id),
    );
  }
}

function taskIdsOf(groupId: number | undefined): number[] {
  return ActivityTaskCFGUtils.getCFGById(groupId ?? 0)?.TaskId ?? [];
}

export const G_ActivityCardCallData = makeData('ActivityCardCallData', ActivityCardCallData);

supplyActivity({ [CARD_CALL]: record => G_ActivityCardCallData.setData(record) });
