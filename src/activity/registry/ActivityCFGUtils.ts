import type { EAcitivityType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf, TableName } from '../../core/tables';

/** The cells of all rows of a table that belong to an activity, in table order. */
export function rowsOfActivity<T extends TableName>(table: T, activityId: number | undefined): CellsOf<T>[] {
  if (!activityId) return [];
  return TableHelper.getTableRows(table, activityId, 'ActivityId').map(row => (row as { config: CellsOf<T> }).config);
}

/** The two tables of activities. */
export class ActivityCFGUtils {
  static getCFGByActivityId(id: number | undefined): CellsOf<'ActivityCfg'> | undefined {
    return id ? (TableHelper.getConfig('ActivityNewCfg', id) ?? TableHelper.getConfig('ActivityCfg', id)) : undefined;
  }

  static getCFGActivityType(id: number | undefined): EAcitivityType | undefined {
    return ActivityCFGUtils.getCFGByActivityId(id)?.Type;
  }

  static getCFGActivityTitle(id: number): string | undefined {
    return ActivityCFGUtils.getCFGByActivityId(id)?.TitlePic;
  }

  static getCFGActivityBanner(id: number): string | undefined {
    return ActivityCFGUtils.getCFGByActivityId(id)?.Banner;
  }

  static getActivityRankRewardArray(activityId: number | undefined): CellsOf<'ActivityRankCfg'>[] {
    return rowsOfActivity('ActivityRankCfg', activityId);
  }
}

/** Groups of tasks. */
export class ActivityTaskCFGUtils {
  static getCFGByActivityId(activityId: number | undefined): CellsOf<'ActivityTaskCfg'>[] {
    return rowsOfActivity('ActivityTaskCfg', activityId);
  }

  static getCFGById(id: number): CellsOf<'ActivityTaskCfg'> | undefined {
    return TableHelper.getConfig('ActivityTaskCfg', id);
  }

  /** The tasks of all groups of an activity. */
  static getTaskIds(activityId: number | undefined): number[] {
    return ActivityTaskCFGUtils.getCFGByActivityId(activityId).flatMap(({ TaskId }) => TaskId);
  }
}

/** Rewards for the number of bags bought. */
export class ActivityGiftRateCFGUtils {
  static getCFGByActivityId(activityId: number | undefined): CellsOf<'ActivityGiftRateCfg'>[] {
    return rowsOfActivity('ActivityGiftRateCfg', activityId);
  }

  static getCFGById(id: number): CellsOf<'ActivityGiftRateCfg'> | undefined {
    return TableHelper.getConfig('ActivityGiftRateCfg', id);
  }
}
