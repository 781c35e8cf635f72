import { makeData } from '../../core/DataMgr';
import { EAcitivityType } from '../../core/Enums';
import type { serverproto } from '../../net/schema';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { supplyActivity } from '../registry/receivers';
import { G_RecgargeAccumulateDayData } from './RecgargeAccumulateDayData';
import { ActivityNumRechargeCFGUtils, RechargeLadder } from './rechargeRewards';

/** Rewards for the yuan recharged during the activity. */
export class RecgargeAccumulateData extends RechargeLadder {
  readonly type = EAcitivityType.RECHARGE_ACCUMULATE;
  readonly rows = ActivityNumRechargeCFGUtils;

  setData(record: serverproto.RoleTotalRechargeQuota | undefined): void {
    this.total = record?.totalQuota ?? 0;
    this.claimed = record?.totalQuotaReward ?? [];
  }
}

export const G_RecgargeAccumulateData = makeData('RecgargeAccumulateData', RecgargeAccumulateData);

supplyActivity({ [EAcitivityType.RECHARGE_ACCUMULATE]: record => G_RecgargeAccumulateData.setData(record) });
supplyRedPoints({
  ACTIVITY_1004: () => G_RecgargeAccumulateData.anythingWaits() || G_RecgargeAccumulateDayData.anythingWaits(),
  ACTIVITY_RECHARGE_NUM: () => G_RecgargeAccumulateData.anythingWaits(),
  ACTIVITY_RECHARGE_NUM_DAILY_REWARD: () => G_RecgargeAccumulateData.dailyRewardWaits(),
});
