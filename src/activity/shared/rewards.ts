import { TaskData } from '../../adventure/TaskData';
import { TASK_STATE } from '../../core/Enums';
import type { serverproto } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';

type Rewards = serverproto.KeyValueType[];

/** Shows the rewards of a reply once it is there, also when the window that asked has closed meanwhile. */
export async function showingRewards<Reply extends { rewardList: Rewards }>(asked: Promise<Reply>): Promise<Reply> {
  const reply = await asked;
  if (reply.rewardList.length) GameMgr.Instance.showReward(reply.rewardList);
  return reply;
}

/** The entries in the order of the groups, keeping their order within each. Those of no group are left out. */
export function inGroups<Entry, Group>(
  entries: readonly Entry[],
  groupOf: (entry: Entry) => Group,
  groups: readonly Group[],
): Entry[] {
  return groups.flatMap(group => entries.filter(entry => groupOf(entry) === group));
}

const taskOrder = [TASK_STATE.TASK_STATE_COMPLETED, TASK_STATE.TASK_STATE_NONE, TASK_STATE.TASK_STATE_REWARD];

/** Claimable tasks, open ones, claimed ones. A task without a record counts as open. */
export function orderedTasks(ids: readonly number[], type: serverproto.TaskType): { Id: number }[] {
  return inGroups(ids, id => TaskData.Instance.getTaskState(id, type), taskOrder).map(Id => ({ Id }));
}

export function claimableTasks(ids: readonly number[], type: serverproto.TaskType): number[] {
  return ids.filter(id => TaskData.Instance.getTaskStateRewardEnable(id, type));
}
