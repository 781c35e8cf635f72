import { TaskData } from '../../adventure/TaskData';
import { DATA_CHANGE, TASK_STATE } from '../../core/Enums';
import type { Row_TaskCfg } from '../../data/rows/tasks';
import { Button, Label, ProgressBar, register, Sprite } from '../../engine';
import { serverproto } from '../../net/schema';
import type { Reward } from '../../ui/GameMgr';
import { item_tools } from '../../ui/items/item_tools';
import { UIbase } from '../../ui/window/UIbase';
import { rankPicture } from './ranks';

const { JobTransfer } = serverproto.TaskType;

/** One of the three tasks that lead to the next rank. Its window hears the taps. */
export class item_transfer_task extends UIbase {
  static {
    register(item_transfer_task, 'item_transfer_task');
  }

  taskId = 0;
  taskRow: Row_TaskCfg | undefined;
  /** The reward was taken. */
  isFinish = false;
  /** The reward waits. */
  cangetReward = false;

  override InitUI(): void {
    this.bindTouchEndByBtn(this.node.get(Button)!, () => this.CallBack());
    this.onChangeOf(DATA_CHANGE.TASK, () => this.init(this.taskId));
  }

  override init(taskId: number): void {
    this.taskId = taskId;
    const task = TaskData.Instance.getTask(JobTransfer, taskId);
    if (!task) return;
    this.taskRow = task;
    const running = task.state === TASK_STATE.TASK_STATE_NONE;
    this.cangetReward = task.state === TASK_STATE.TASK_STATE_COMPLETED;
    this.isFinish = !running && !this.cangetReward;
    this.part('title', Label).text = task.title;
    this.part('progressLabel', Label).text = `${task.progress}/${task.showTaskTarget}`;
    this.part('progress', ProgressBar).progress = Math.min(1, task.progress / task.showTaskTarget);
    this.part('finishBg', Sprite).grey = running;
    this.part('finishBgSpine').active = this.cangetReward;
    this.part('receive_border').active = this.cangetReward;
    this.part('mask').active = this.isFinish;
    this.part('claim').active = this.cangetReward;
    this.part('lb_state', Label).text = this.isFinish ? '已领取' : running ? '前往' : '';
    const tone = this.isFinish ? 'grey' : running ? 'green' : 'yellow';
    this.part('bg', Sprite).path = rankPicture(`bg_military_rank_${tone}`);
    this.part('item_tools', item_tools).init(undefined, task.rewardId, task.rewardNum, false);
  }

  /** Whether the task counts for the promotion. */
  checkFinish(): boolean {
    return this.isFinish || this.cangetReward;
  }

  /** Claims the reward and gives it. */
  async getReward(): Promise<Reward[]> {
    return (await TaskData.Instance.getTaskReward(this.taskId, JobTransfer)).itemList;
  }
}
