import { ERewardStatus } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { rowsOfActivity } from '../registry/ActivityCFGUtils';

type RechargeTable = 'ActivityNumRechargeCfg' | 'ActivityDayRechargeCfg';
export type RechargeRow = CellsOf<RechargeTable>;

/** An activity has tiers, and one row without `Reward` that holds its free daily reward. */
export class RechargeCFGUtils {
  constructor(private readonly table: RechargeTable) {}

  /** The tiers. */
  getCFGByActivityId(activityId: number | undefined): RechargeRow[] {
    return rowsOfActivity(this.table, activityId).filter(({ Reward }) => Reward.length);
  }

  getCFGById(id: number): RechargeRow | undefined {
    return TableHelper.getConfig(this.table, id);
  }

  /** The yuan or days that a row asks for; 0 for the daily one. */
  threshold(id: number): number {
    const row = this.getCFGById(id);
    return row ? ('Num' in row ? row.Num : row.DayNum) : 0;
  }

  getCFGDayRewardId(activityId: number | undefined): number | undefined {
    return this.dailyRow(activityId)?.Id;
  }

  getCFGDayReward(activityId: number | undefined): RechargeRow['DayReward'] | undefined {
    return this.dailyRow(activityId)?.DayReward;
  }

  private dailyRow(activityId: number | undefined): RechargeRow | undefined {
    return rowsOfActivity(this.table, activityId).findLast(({ Reward }) => !Reward.length);
  }
}

export const ActivityNumRechargeCFGUtils = new RechargeCFGUtils('ActivityNumRechargeCfg');
export const ActivityDayRechargeCFGUtils = new RechargeCFGUtils('ActivityDayRechargeCfg');

export function rewardStatus(total: number, threshold: number, claimed: boolean): ERewardStatus {
  if (total < threshold) return ERewardStatus.NONE;
  return claimed ? ERewardStatus.RECIEVED : ERewardStatus.CAN_RECIEVE;
}
