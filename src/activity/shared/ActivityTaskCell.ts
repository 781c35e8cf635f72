import { TaskData } from '../../adventure/TaskData';
import { ButtonShareTask } from '../../adventure/task/ButtonShareTask';
import { claimTasks } from '../../adventure/task/claimTasks';
import { TASK_STATE } from '../../core/Enums';
import { TaskCFGUtils } from '../../data/access/TaskCFGUtils';
import type { Row_TaskCfg } from '../../data/rows/tasks';
import { register, Sprite } from '../../engine';
import type { serverproto } from '../../net/schema';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { showTaskRow } from '../../ui/widgets/TaskRow';
import { ActivityPage } from './ActivityPage';

interface TaskRow {
  Id: number;
  type: serverproto.TaskType;
}

/** A task of an activity. `CallBack` hears "rewards" with the task's id, and "goto" when a guide takes over. */
export class ActivityTaskCell extends InfiniteCell {
  static {
    register(ActivityTaskCell, 'ActivityTaskCell');
  }

  private taskId = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_reward', () => this.CallBack('rewards', this.taskId));
    this.bindTouchEnd('btn_goto', () => TaskData.Instance.taskGoto(this.taskId) && this.CallBack('goto'));
  }

  override UpdateContent({ Id, type }: TaskRow): void {
    const config = TaskCFGUtils.getCFGById(Id);
    if (!config) return;
    this.taskId = Id;
    const task = TaskData.Instance.getTask(type, Id);
    const claimable = task?.state === TASK_STATE.TASK_STATE_COMPLETED;
    showTaskRow(this, {
      title: config.TaskTitle,
      rewards: config.Reward,
      progress: task?.progress ?? 0,
      target: task?.showTaskTarget ?? 1,
      state: claimable ? 'claimable' : task?.state === TASK_STATE.TASK_STATE_REWARD ? 'claimed' : 'open',
    });
    this.node.get(Sprite)!.path = claimable ? 'ui/row_on' : 'ui/row';
    showRedPoint(this.part('btn_reward'), claimable, -7, -7);
    const free = task?.isFreeTask && task.state === TASK_STATE.TASK_STATE_NONE ? task : undefined;
    if (free) this.part('btn_goto').active = false;
    this.showFreeTask(free);
  }

  /** Shows the button of an open task that asks for a video or a share, or hides it. */
  protected showFreeTask(task: Row_TaskCfg | undefined): void {
    const share = this.part('button_shareTask', ButtonShareTask);
    share.node.active = false;
    if (task) share.setTask(task);
  }
}

/** A page with the tasks of an activity, in cells "activity_task_cell". */
export abstract class ActivityTaskPage extends ActivityPage {
  protected abstract readonly taskType: serverproto.TaskType;

  /** In the order of the list. */
  protected abstract tasks(): { Id: number }[];

  override InitUI(): void {
    this.list.CallBack = (action: 'rewards' | 'goto', taskId: number) => {
      if (action === 'goto') this.closeWindow();
      else void this.ask(() => claimTasks(this.claimedWith(taskId), this.taskType), { refused: 'quiet' });
    };
  }

  /** The tasks that a tap on one of them claims. */
  protected claimedWith(taskId: number): number[] {
    return [taskId];
  }

  protected refresh(): void {
    this.showRows(this.tasks().map(({ Id }): TaskRow => ({ Id, type: this.taskType })));
  }
}
