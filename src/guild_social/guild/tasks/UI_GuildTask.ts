import { TaskData } from '../../../adventure/TaskData';
import { COMMON_MSG, TASK_STATE } from '../../../core/Enums';
import { register, type TouchInfo } from '../../../engine';
import { serverproto } from '../../../net/schema';
import { showTips } from '../../../ui/feedback/tips';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { isWithin } from '../../touches';
import { GuildCFGUtils, type GuildTaskEntry } from '../GuildCFGUtils';
import { GuildPopup, replaceGuildPages } from '../GuildPopup';
import { GuildActivityRewards } from './GuildActivityRewards';

const stateOrder = [TASK_STATE.TASK_STATE_COMPLETED, TASK_STATE.TASK_STATE_NONE, TASK_STATE.TASK_STATE_REWARD];

/** The day's guild tasks below the activity boxes. */
export class UI_GuildTask extends GuildPopup {
  static {
    register(UI_GuildTask, 'UI_GuildTask');
  }

  private get activity(): GuildActivityRewards {
    return this.part('guild_activity_rewards', GuildActivityRewards);
  }

  override InitUI(): void {
    super.InitUI();
    this.whileOpen(COMMON_MSG.TASK_CHANGE, this.showTasks);
    this.onGuildData(() => (this.ownId ? this.activity.draw() : this.turnAway()));
    this.node.capture('touch-end', ({ target }: TouchInfo) => {
      if (!isWithin(target, 'guild_activity_reward_item_tips')) this.activity.DisableAchiveRewardTips();
    });
  }

  override init(): void {
    this.showTasks();
    void this.activity.Show();
  }

  override _afterOpen(): void {
    if (!this.ownId) this.turnAway();
  }

  /** The ways to get guild coins lead here past the guild's hall, also for a player who has no guild. */
  private turnAway(): void {
    void showTips('txt_chat_channel_no_guild');
    void replaceGuildPages('UI_GuildSearch');
  }

  private showTasks(): void {
    const place = ({ taskId }: GuildTaskEntry) =>
      stateOrder.indexOf(TaskData.Instance.getTaskState(taskId, serverproto.TaskType.Guild));
    const tasks = GuildCFGUtils.getCFGGuildTaskIdList().sort((a, b) => place(a) - place(b) || a.Id - b.Id);
    this.part('root_list', InfiniteList).setRows(tasks, true);
  }
}
