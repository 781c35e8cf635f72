import { type EAcitivityType, ERewardStatus } from '../../core/Enums';
import { Helper } from '../../core/Helper';
import { SingleBase } from '../../core/SingleFactory';
import type { CellsOf } from '../../core/tables';
import { rowsOfActivity } from '../registry/ActivityCFGUtils';
import { G_ActivityData } from '../registry/ActivityData';

type RechargeTable = 'ActivityNumRechargeCfg' | 'ActivityDayRechargeCfg';
export type RechargeRow = CellsOf<RechargeTable>;

/** An activity has tiers, and one row without `Reward` that holds its free daily reward. */
class RechargeCFGUtils {
  constructor(private readonly table: RechargeTable) {}

  /** The tiers. */
  getCFGByActivityId(activityId: number | undefined): RechargeRow[] {
    return rowsOfActivity(this.table, activityId).filter(({ Reward }) => Reward.length);
  }

  getCFGById(id: number): RechargeRow | undefined {
    return Helper.getConfig(this.table, id);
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

/** What the amount ladder and the days ladder share: a total that reaches tiers, and the rows that were claimed. */
export abstract class RechargeLadder extends SingleBase {
  abstract readonly type: EAcitivityType;
  abstract readonly rows: RechargeCFGUtils;

  /** Yuan or days. */
  total = 0;
  protected claimed: readonly number[] = [];

  override clear(): void {
    this.total = 0;
    this.claimed = [];
  }

  /** What a row asks for; 0 for the daily one. */
  threshold(id: number): number {
    const row = this.rows.getCFGById(id);
    return row ? ('Num' in row ? row.Num : row.DayNum) : 0;
  }

  status(id: number): ERewardStatus {
    if (this.total < this.threshold(id)) return ERewardStatus.NONE;
    return this.claimed.includes(id) ? ERewardStatus.RECIEVED : ERewardStatus.CAN_RECIEVE;
  }

  tierWaits(): boolean {
    const tiers = this.rows.getCFGByActivityId(G_ActivityData.getRunningId(this.type));
    return tiers.some(({ Id }) => this.status(Id) === ERewardStatus.CAN_RECIEVE);
  }

  dailyRewardWaits(): boolean {
    const id = this.rows.getCFGDayRewardId(G_ActivityData.getRunningId(this.type));
    return id !== undefined && this.status(id) === ERewardStatus.CAN_RECIEVE;
  }

  anythingWaits(): boolean {
    return this.dailyRewardWaits() || this.tierWaits();
  }
}
