import { TaskData } from '../../adventure/TaskData';
import { COMMON_MSG } from '../../core/Enums';
import { TimeMgr } from '../../core/TimeMgr';
import { register } from '../../engine';
import { serverproto } from '../../net/schema';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { CountdownText } from '../../ui/widgets/Countdown';
import { PopWindow } from '../../ui/window/PopWindow';
import { MineCFGUtils } from './MineCFGUtils';
import { G_MineData } from './MineData';

/** The tasks of the week. */
export class UI_MineTask extends PopWindow {
  static {
    register(UI_MineTask, 'UI_MineTask');
  }

  override _onLoad(): void {
    this.on(COMMON_MSG.TASK_CHANGE, this.fill);
  }

  override init(): void {
    this.fill();
  }

  private fill(): void {
    const rows = MineCFGUtils.getCFGTaskIds().map(Id => ({ Id }));
    const tasks = TaskData.Instance.getTaskList(rows, serverproto.TaskType.BattleStorm);
    this.part('root_list', InfiniteList).setRows(tasks, true);
    this.part('root_empty').active = tasks.length === 0;
    this.part('rtxt_time', CountdownText).until(TimeMgr.Instance.serverTime + G_MineData.getTaskResultTime() * 1000);
  }
}
