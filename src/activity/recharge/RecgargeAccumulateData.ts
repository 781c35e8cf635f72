import { makeData } from '../../core/DataMgr';
import { EAcitivityType, ERewardStatus } from '../../core/Enums';
import { SingleBase } from '../../core/SingleFactory';
import type { serverproto } from '../../net/schema';
import { askRedPoint, supplyRedPoints } from '../../ui/redpoint/checks';
import { G_ActivityData } from '../registry/ActivityData';
import { supplyActivity } from '../registry/receivers';
import { rewardStatus, ActivityNumRechargeCFGUtils as rows } from './rechargeRewards';

const { RECHARGE_ACCUMULATE } = EAcitivityType;

/** Rewards for the yuan recharged during the activity. */
export class RecgargeAccumulateData extends SingleBase {
  private m_totlaQuota = 0;
  /** Claimed rows: tiers, and the daily row until the day ends. */
  private m_totalQuotaReward: readonly number[] = [];

  override clear(): void {
    this.setData(undefined);
  }

  setData(record: serverproto.RoleTotalRechargeQuota | undefined): void {
    this.m_totlaQuota = record?.totalQuota ?? 0;
    this.m_totalQuotaReward = record?.totalQuotaReward ?? [];
  }

  getTotalQuota(): number {
    return this.m_totlaQuota;
  }

  /** Whether a row was claimed. */
  getTotalQuotaReward(id: number): boolean {
    return this.m_totalQuotaReward.includes(id);
  }

  getTotalQuotaRewardStatus(id: number): ERewardStatus {
    return rewardStatus(this.getTotalQuota(), rows.threshold(id), this.getTotalQuotaReward(id));
  }

  rdpCheckAccumulateTotal(): boolean {
    const tiers = rows.getCFGByActivityId(G_ActivityData.getRunningId(RECHARGE_ACCUMULATE));
    return tiers.some(({ Id }) => this.getTotalQuotaRewardStatus(Id) === ERewardStatus.CAN_RECIEVE);
  }

  rdpCheckAccumulateTotalDailyReward(): boolean {
    const id = rows.getCFGDayRewardId(G_ActivityData.getRunningId(RECHARGE_ACCUMULATE));
    return id !== undefined && !this.getTotalQuotaReward(id);
  }
}

export const G_RecgargeAccumulateData = makeData('RecgargeAccumulateData', RecgargeAccumulateData);

const daily = () => G_RecgargeAccumulateData.rdpCheckAccumulateTotalDailyReward();

supplyActivity({ [RECHARGE_ACCUMULATE]: record => G_RecgargeAccumulateData.setData(record) });
supplyRedPoints({
  ACTIVITY_RECHARGE_NUM: () => daily() || G_RecgargeAccumulateData.rdpCheckAccumulateTotal(),
  ACTIVITY_RECHARGE_NUM_DAILY_REWARD: daily,
  ACTIVITY_1004: () => askRedPoint('ACTIVITY_RECHARGE_NUM') || askRedPoint('ACTIVITY_RECHARGE_DAY'),
});
