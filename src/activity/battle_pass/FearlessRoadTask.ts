import { register } from '../../engine';
import { serverproto } from '../../net/schema';
import { CountdownText } from '../../ui/widgets/Countdown';
import { ActivityTaskPage } from '../shared/ActivityTaskCell';
import { orderedTasks } from '../shared/rewards';
import { G_FearlessRoadTaskData } from './FearlessRoadTaskData';

/** The day's challenge tasks. */
export class FearlessRoadTask extends ActivityTaskPage {
  static {
    register(FearlessRoadTask, 'FearlessRoadTask');
  }

  protected readonly taskType = serverproto.TaskType.BattlePass;

  protected tasks(): { Id: number }[] {
    return orderedTasks(G_FearlessRoadTaskData.getTaskIds(), this.taskType);
  }

  protected override refresh(): void {
    super.refresh();
    this.part('txt_timer', CountdownText).until(G_FearlessRoadTaskData.getRefreshTime());
  }
}
