import { TASK_STATE } from '../../core/Enums';
import { TaskCFGUtils } from '../../data/access/TaskCFGUtils';
import { Button, register } from '../../engine';
import { serverproto } from '../../net/schema';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { showTaskRow, type TaskView } from '../../ui/widgets/TaskRow';
import { TaskData, type TaskEntry } from '../TaskData';
import { ButtonShareTask } from './ButtonShareTask';
import { claimDoneTasks } from './claimTasks';

const { CardActivity, CardActivityNew } = serverproto.TaskType;

const states: Partial<Record<TASK_STATE, TaskView['state']>> = {
  [TASK_STATE.TASK_STATE_COMPLETED]: 'claimable',
  [TASK_STATE.TASK_STATE_REWARD]: 'claimed',
};

/** A task in a list. `CallBack` hears "rewards" at a claim, and "goto" when a guide leads the player away. */
export class TaskCell extends InfiniteCell {
  static {
    register(TaskCell, 'TaskCell');
  }

  m_data: TaskEntry | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_reward', this.claim);
    const goto = this.node.find('btn_goto')?.get(Button);
    if (goto) this.bindTouchEndByBtn(goto, this.goto);
  }

  override UpdateContent(entry: TaskEntry): void {
    const config = TaskCFGUtils.getCFGById(entry.Id);
    if (!config) return;
    this.m_data = entry;
    const task = entry.taskData;
    showTaskRow(this, {
      title: config.TaskTitle,
      rewards: config.Reward,
      progress: task.progress,
      target: task.showTaskTarget,
      state: states[task.state ?? TASK_STATE.TASK_STATE_NONE] ?? 'open',
    });
    const share = this.node.first(ButtonShareTask);
    share?.setTask(task);
    // Both lead to the task and stand in one place; only the share button can do a free one.
    const goto = this.node.find('btn_goto');
    if (goto && share?.node.active) {
      goto.active = !task.isFreeTask;
      share.node.active = task.isFreeTask;
    }
  }

  /** Claims all that is done of the type. The lists of the card activities claim their page themselves. */
  private claim(): void {
    const type = this.m_data?.type;
    this.CallBack('rewards');
    if (type === undefined || type === CardActivity || type === CardActivityNew) return;
    void this.ask(() => claimDoneTasks(type));
  }

  private goto(): void {
    if (this.m_data && TaskData.Instance.taskGoto(this.m_data.Id)) this.CallBack('goto');
  }
}
