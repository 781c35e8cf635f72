import { TaskData, type TaskEntry } from '../../adventure/TaskData';
import { TASK_STATE } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { Label, register, Sprite } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { fillLine, shareBetween } from '../shared/ProgressLine';

/** The summons that a milestone asks for; 0 when there is none with this id. */
const needOf = (taskId: number) => TableHelper.getTableRow('TaskCfg', taskId)?.condition.val ?? 0;

/** A milestone of the ladder. `CallBack` hears "rewards" at a claim, and "goto" when a guide takes over. */
export class ActivityCardCallProgressCell extends InfiniteCell {
  static {
    register(ActivityCardCallProgressCell, 'ActivityCardCallProgressCell');
  }

  private taskId = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_reward', () => this.CallBack('rewards'));
    this.bindTouchEnd('btn_goto', () => TaskData.Instance.taskGoto(this.taskId) && this.CallBack('goto'));
  }

  override UpdateContent({ Id, taskData, count }: TaskEntry & { count: number }): void {
    this.taskId = Id;
    const claimable = taskData.state === TASK_STATE.TASK_STATE_COMPLETED;
    const claimed = taskData.state === TASK_STATE.TASK_STATE_REWARD;
    void this.part('root_rewards', RewardIcons).show(taskData.config.Reward, { got: claimed });
    this.part('frame', Sprite).path = claimable ? 'ui/row_on' : 'ui/row';
    this.part('btn_reward').active = claimable;
    this.part('btn_goto').active = !claimable && !claimed;
    this.part('root_has_completed').active = claimed;

    const [previous, need, next] = [needOf(Id - 1), needOf(Id), needOf(Id + 1)];
    this.part('txt_num', Label).text = String(need);
    this.part('sp_icon_complete').active = count < need;
    // The line runs from halfway to the milestone before to halfway to the next, and not beyond the ladder's ends.
    const filled = shareBetween(count, previous ? (previous + need) / 2 : need, next ? (need + next) / 2 : need);
    fillLine(this.part('root_pb'), filled, previous ? 0 : 0.5, next ? 1 : 0.5);
  }
}
