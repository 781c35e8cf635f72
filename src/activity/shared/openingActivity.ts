import type { EAcitivityType } from '../../core/Enums';
import { SingleBase } from '../../core/SingleFactory';
import { serverproto } from '../../net/schema';
import { G_FearlessRoadGiftData } from '../battle_pass/FearlessRoadGiftData';
import { ActivityTaskCFGUtils } from '../registry/ActivityCFGUtils';
import { G_ActivityData } from '../registry/ActivityData';
import { ActivityGiftCFGUtils } from '../registry/ActivityGiftUtils';
import { claimableTasks, orderedTasks } from './rewards';

/** What the celebration and the race of a new zone share: tasks of one type, and gifts that are counted as bags. */
export abstract class OpeningActivity extends SingleBase {
  abstract readonly type: EAcitivityType;

  get activityId(): number | undefined {
    return G_ActivityData.getActivityIdByType(this.type);
  }

  getTaskIds(): number[] {
    return ActivityTaskCFGUtils.getTaskIds(this.activityId);
  }

  getTaskList(): { Id: number }[] {
    return orderedTasks(this.getTaskIds(), serverproto.TaskType.ServerOpening);
  }

  havaReceiveTask(): boolean {
    return claimableTasks(this.getTaskIds(), serverproto.TaskType.ServerOpening).length > 0;
  }

  isHaveFreeGift(): boolean {
    const gifts = ActivityGiftCFGUtils.getCFGByActivityId(this.activityId);
    return gifts.some(({ Id, RMB }) => !RMB && !G_FearlessRoadGiftData.getGiftIdIsSoldOut(Id));
  }
}
