import { makeData } from '../../core/DataMgr';
import { EAcitivityType } from '../../core/Enums';
import { SingleBase } from '../../core/SingleFactory';
import { serverproto } from '../../net/schema';
import { askRedPoint, strongest, supplyRedPoints } from '../../ui/redpoint/checks';
import { ActivityTaskCFGUtils } from '../registry/ActivityCFGUtils';
import { G_ActivityData } from '../registry/ActivityData';
import { supplyActivity } from '../registry/receivers';
import { claimableTasks } from '../shared/rewards';

/** The challenge tasks of the battle pass. Their states are with all other tasks, in `TaskData`. */
export class FearlessRoadTaskData extends SingleBase {
  private m_data: serverproto.RoleBPTaskData | undefined;

  override clear(): void {
    this.m_data = undefined;
  }

  setData(record: serverproto.RoleBPTaskData | undefined): void {
    this.m_data = record;
  }

  /** Server milliseconds at which the tasks begin anew. */
  getRefreshTime(): number {
    return Number(this.m_data?.refreshTime ?? 0);
  }

  getTaskIds(): number[] {
    return ActivityTaskCFGUtils.getTaskIds(G_ActivityData.getActivityIdByType(EAcitivityType.TASK));
  }

  rdpCheckTask(): boolean {
    return claimableTasks(this.getTaskIds(), serverproto.TaskType.BattlePass).length > 0;
  }
}

export const G_FearlessRoadTaskData = makeData('FearlessRoadTaskData', FearlessRoadTaskData);

const tabs = [
  'ACTIVITY_TASK',
  'ACTIVITY_SIGNIN',
  'ACTIVITY_GIFT',
  'ACTIVITY_PASS_MONTH',
  'ACTIVITY_PASS_WEEK',
] as const;

supplyActivity({ [EAcitivityType.TASK]: record => G_FearlessRoadTaskData.setData(record) });
supplyRedPoints({
  ACTIVITY_TASK: () => G_FearlessRoadTaskData.rdpCheckTask(),
  ACTIVITY_1005: () => strongest(tabs.map(key => askRedPoint(key))),
});
