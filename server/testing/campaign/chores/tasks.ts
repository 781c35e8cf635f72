import { EUnlockId } from '../../../../src/core/Enums';
import { serverproto } from '../../../../src/net/schema';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';

const { TaskEvent, TaskType } = serverproto;
const State = { open: 0, done: 1 } as const;
/** Seconds between two looks at the task lists of activities, guild and mine. */
const LOOK_EVERY = 300;

export const mainLine: Chore = async player => {
  for (let task = player.mainTask; task?.done; task = player.mainTask) {
    player.diary.knowsPieces ||= task.title.includes('倍切磋');
    const { TaskId } = player.tables.row('MainTaskCfg', task.step)!;
    await player.ask('GET_TASK_REWARD', { taskIds: [TaskId], taskType: TaskType.Main }, Seconds.claim);
    player.diary.steps.set(task.step, player.diary.moment(player));
  }
};

export function canBePromoted(player: Player): boolean {
  const { jobStage, jobTask } = player.records.roleBase;
  const { LvMax } = player.tables.find('TransferCfg', { TransferStage: jobStage })!;
  if (!player.isOpen(EUnlockId.jobTransfer) || !jobTask.length || player.level < LvMax) return false;
  return jobTask.every(id => player.has.tasks.get(`${TaskType.JobTransfer}/${id}`)?.state);
}

export const promotion: Chore = async player => {
  if (canBePromoted(player)) await player.ask('TRANSFER_JOB', {}, Seconds.summon);
};

/** Watches the videos that tasks ask for, and claims what is done. */
export const otherTasks: Chore = async player => {
  if (!player.isDue('tasks', LOOK_EVERY)) return;
  for (const { taskId, taskEvent, state } of player.habits.videos ? [...player.has.tasks.values()] : []) {
    if (taskEvent !== TaskEvent.Free_Task || state !== State.open) continue;
    await player.ask('ROLE_FREE_TASK_FINISH', { taskId }, player.videoSeconds);
  }
  for (const { taskId, taskType, state } of [...player.has.tasks.values()]) {
    if (taskType === TaskType.Main || state !== State.done) continue;
    if (taskType === TaskType.JobTransfer && !player.isOpen(EUnlockId.jobTransfer)) continue;
    await player.ask('GET_TASK_REWARD', { taskIds: [taskId], taskType }, Seconds.claim);
  }
};
