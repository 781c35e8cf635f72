import type { serverproto } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';
import { TaskData } from '../TaskData';

/** Claims tasks of a type and shows their rewards. Rejects as the request does. */
export async function claimTasks(ids: readonly number[], type: serverproto.TaskType): Promise<void> {
  if (!ids.length) return;
  const { itemList } = await TaskData.Instance.getTaskReward(ids, type);
  if (itemList.length) GameMgr.Instance.showReward(itemList);
}

/** Claims every task of the type that is done. */
export function claimDoneTasks(type: serverproto.TaskType): Promise<void> {
  return claimTasks(TaskData.Instance.sameTypeTaskIds(type), type);
}
