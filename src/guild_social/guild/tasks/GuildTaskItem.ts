import { TaskData } from '../../../adventure/TaskData';
import { claimDoneTasks } from '../../../adventure/task/claimTasks';
import { TASK_STATE } from '../../../core/Enums';
import { logger } from '../../../core/Logger';
import { TableHelper } from '../../../core/TableHelper';
import { Label, register } from '../../../engine';
import { serverproto } from '../../../net/schema';
import { colors } from '../../../ui/kit';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { E_FUNCTION } from '../../../ui/page/PageConfigs';
import { UIFramework } from '../../../ui/page/UIFramework';
import { RewardIcons } from '../../../ui/widgets/RewardRow';
import type { GuildTaskEntry } from '../GuildCFGUtils';
import { writeLabels } from '../GuildPopup';

const { Guild } = serverproto.TaskType;

/** One of the day's guild tasks. */
export class GuildTaskItem extends InfiniteCell {
  static {
    register(GuildTaskItem, 'GuildTaskItem');
  }

  private taskId = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_rewards', () => this.ask(() => claimDoneTasks(Guild)));
    this.bindTouchEnd('btn_rewards_free', () => TaskData.Instance.getTask(Guild, this.taskId)?.doFreeTask());
    this.bindTouchEnd(
      'btn_goto',
      () => TaskData.Instance.taskGoto(this.taskId) && UIFramework.popGroup(E_FUNCTION.GUILD),
    );
  }

  override UpdateContent({ taskId }: GuildTaskEntry): void {
    const row = TableHelper.getTableRow('TaskCfg', taskId);
    if (!row) {
      logger.error(`[GuildTask] - ${taskId} is not exist in TaskCfg`);
      return;
    }
    this.taskId = taskId;
    const task = TaskData.Instance.getTask(Guild, taskId);
    const state = task?.state ?? TASK_STATE.TASK_STATE_NONE;
    const open = state === TASK_STATE.TASK_STATE_NONE;
    const claimed = state === TASK_STATE.TASK_STATE_REWARD;
    this.part('btn_rewards').active = state === TASK_STATE.TASK_STATE_COMPLETED;
    this.part('root_has_completed').active = claimed;
    this.part('btn_goto').active = open && !task?.isFreeTask;
    this.part('btn_rewards_free').active = open && Boolean(task?.isFreeTask);
    writeLabels(this, { txt_title: row.config.TaskTitle, txt_progress: `${task?.progress ?? 0}/${row.condition.val}` });
    this.part('txt_progress', Label).color = open ? colors.red : colors.green;
    void this.part('root_rewards', RewardIcons).show(row.config.Reward, { got: claimed });
  }
}
