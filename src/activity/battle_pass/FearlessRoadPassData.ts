import { makeData } from '../../core/DataMgr';
import { EAcitivityType, ERewardStatus } from '../../core/Enums';
import { SingleBase } from '../../core/SingleFactory';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { ActivityCFGUtils } from '../registry/ActivityCFGUtils';
import { G_ActivityData, type PassOrder } from '../registry/ActivityData';
import { supplyActivity } from '../registry/receivers';
import { showingRewards } from '../shared/rewards';
import { ActivityPassCFGUtils, Track } from './passTables';

const { PASS_MONTH, PASS_WEEK } = EAcitivityType;

/** The month pass and the week pass. The ids of a pass's levels are consecutive. */
export class FearlessRoadPassData extends SingleBase {
  private m_data_month: serverproto.MonthOrderData | undefined;
  private m_data_week: serverproto.WeekOrderData | undefined;

  override clear(): void {
    this.m_data_month = this.m_data_week = undefined;
  }

  setMonthData(record: serverproto.MonthOrderData | undefined): void {
    this.m_data_month = record;
  }

  setWeekData(record: serverproto.WeekOrderData | undefined): void {
    this.m_data_week = record;
  }

  getPoint(activityId: number): number {
    return this.recordOf(activityId)?.point ?? 0;
  }

  /** The first level that is not reached; one more than the last when all are. */
  getCurrentPointId(activityId: number): number {
    const point = this.getPoint(activityId);
    const levels = ActivityPassCFGUtils.getCFGByActivityId(activityId);
    return levels.find(({ Point }) => Point > point)?.Id ?? (levels.at(-1)?.Id ?? 0) + 1;
  }

  getLuxuryUnlock(activityId: number): boolean {
    return this.recordOf(activityId)?.active ?? false;
  }

  getRewardStatus(activityId: number, levelId: number, track: Track): ERewardStatus {
    const record = this.recordOf(activityId);
    if (track === Track.luxury && !record?.active) return ERewardStatus.NONE;
    const claimed = (track === Track.free ? record?.baseLevel : record?.highLevel) ?? 0;
    if (levelId <= claimed) return ERewardStatus.RECIEVED;
    return levelId < this.getCurrentPointId(activityId) ? ERewardStatus.CAN_RECIEVE : ERewardStatus.NONE;
  }

  /** The first level of a running pass with a reward to claim. */
  getCurrentRewardEnabledId(type: EAcitivityType): number | undefined {
    const activityId = G_ActivityData.getRunningId(type);
    if (!activityId) return undefined;
    const next = this.getCurrentPointId(activityId);
    const { active, baseLevel = 0, highLevel = 0 } = this.recordOf(activityId) ?? {};
    const claimed = active ? Math.min(baseLevel, highLevel) : baseLevel;
    return ActivityPassCFGUtils.getCFGByActivityId(activityId).find(({ Id }) => Id > claimed && Id < next)?.Id;
  }

  rdpCheckMonth(): boolean {
    return this.getCurrentRewardEnabledId(PASS_MONTH) !== undefined;
  }

  rdpCheckWeek(): boolean {
    return this.getCurrentRewardEnabledId(PASS_WEEK) !== undefined;
  }

  /** Claims and shows all open rewards of a pass. Rejects with a `Refusal`. */
  requestGetReward(orderType: PassOrder): Promise<serverproto.SCBpOrderRewardAck> {
    return showingRewards(request('BP_ORDER_REWARD', { orderType }));
  }

  private recordOf(activityId: number) {
    const type = ActivityCFGUtils.getCFGActivityType(activityId);
    return type === PASS_MONTH ? this.m_data_month : type === PASS_WEEK ? this.m_data_week : undefined;
  }
}

export const G_FearlessRoadPassData = makeData('FearlessRoadPassData', FearlessRoadPassData);

supplyActivity({
  [PASS_MONTH]: record => G_FearlessRoadPassData.setMonthData(record),
  [PASS_WEEK]: record => G_FearlessRoadPassData.setWeekData(record),
});
supplyRedPoints({
  ACTIVITY_PASS_MONTH: () => G_FearlessRoadPassData.rdpCheckMonth(),
  ACTIVITY_PASS_WEEK: () => G_FearlessRoadPassData.rdpCheckWeek(),
});
