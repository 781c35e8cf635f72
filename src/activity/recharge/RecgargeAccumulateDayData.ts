import { makeData } from '../../core/DataMgr';
import { EAcitivityType, ERewardStatus } from '../../core/Enums';
import { SingleBase } from '../../core/SingleFactory';
import type { serverproto } from '../../net/schema';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { G_ActivityData } from '../registry/ActivityData';
import { supplyActivity } from '../registry/receivers';
import { rewardStatus, ActivityDayRechargeCFGUtils as rows } from './rechargeRewards';

const { RECHARGE_ACCUMULATE_DAY } = EAcitivityType;

/** Rewards for the days with a recharge during the activity. */
export class RecgargeAccumulateDayData extends SingleBase {
  private m_totalDay = 0;
  /** Claimed rows: tiers, and the daily row until the day ends. */
  private m_totalDayReward: readonly number[] = [];

  override clear(): void {
    this.setData(undefined);
  }

  setData(record: serverproto.RoleTotalRechargeDay | undefined): void {
    this.m_totalDay = record?.totalDay ?? 0;
    this.m_totalDayReward = record?.totalDayReward ?? [];
  }

  getTotalDay(): number {
    return this.m_totalDay;
  }

  /** Whether a row was claimed. */
  getTotalDayReward(id: number): boolean {
    return this.m_totalDayReward.includes(id);
  }

  getTotalDayRewardStatus(id: number): ERewardStatus {
    return rewardStatus(this.getTotalDay(), rows.threshold(id), this.getTotalDayReward(id));
  }

  rdpCheckAccumulateDay(): boolean {
    const tiers = rows.getCFGByActivityId(G_ActivityData.getRunningId(RECHARGE_ACCUMULATE_DAY));
    return tiers.some(({ Id }) => this.getTotalDayRewardStatus(Id) === ERewardStatus.CAN_RECIEVE);
  }

  rdpCheckAccumulateDayDailyReward(): boolean {
    const id = rows.getCFGDayRewardId(G_ActivityData.getRunningId(RECHARGE_ACCUMULATE_DAY));
    return id !== undefined && !this.getTotalDayReward(id);
  }
}

export const G_RecgargeAccumulateDayData = makeData('RecgargeAccumulateDayData', RecgargeAccumulateDayData);

const daily = () => G_RecgargeAccumulateDayData.rdpCheckAccumulateDayDailyReward();

supplyActivity({ [RECHARGE_ACCUMULATE_DAY]: record => G_RecgargeAccumulateDayData.setData(record) });
supplyRedPoints({
  ACTIVITY_RECHARGE_DAY: () => daily() || G_RecgargeAccumulateDayData.rdpCheckAccumulateDay(),
  ACTIVITY_RECHARGE_DAY_DAILY_REWARD: daily,
});
