import type { Row_TaskCfg } from '../../data/rows/tasks';
import { register } from '../../engine';
import { button_task_share } from '../../guild_social/share/button_task_share';
import { ActivityTaskCell } from '../shared/ActivityTaskCell';

/** A task of the race. Its free tasks name a share function, so they show only on platforms that can share. */
export class item_task_opening extends ActivityTaskCell {
  static {
    register(item_task_opening, 'item_task_opening');
  }

  protected override showFreeTask(task: Row_TaskCfg | undefined): void {
    const share = this.part('btn_task_share', button_task_share);
    share.node.active = task !== undefined;
    if (task) share.init(task.config);
  }
}
