import { makeData } from '../../core/DataMgr';
import { EAcitivityType } from '../../core/Enums';
import type { serverproto } from '../../net/schema';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { supplyActivity } from '../registry/receivers';
import { ActivityDayRechargeCFGUtils, RechargeLadder } from './rechargeRewards';

/** Rewards for the days with a recharge during the activity. */
export class RecgargeAccumulateDayData extends RechargeLadder {
  readonly type = EAcitivityType.RECHARGE_ACCUMULATE_DAY;
  readonly rows = ActivityDayRechargeCFGUtils;

  setData(record: serverproto.RoleTotalRechargeDay | undefined): void {
    this.total = record?.totalDay ?? 0;
    this.claimed = record?.totalDayReward ?? [];
  }
}

export const G_RecgargeAccumulateDayData = makeData('RecgargeAccumulateDayData', RecgargeAccumulateDayData);

supplyActivity({ [EAcitivityType.RECHARGE_ACCUMULATE_DAY]: record => G_RecgargeAccumulateDayData.setData(record) });
supplyRedPoints({
  ACTIVITY_RECHARGE_DAY: () => G_RecgargeAccumulateDayData.anythingWaits(),
  ACTIVITY_RECHARGE_DAY_DAILY_REWARD: () => G_RecgargeAccumulateDayData.dailyRewardWaits(),
});
