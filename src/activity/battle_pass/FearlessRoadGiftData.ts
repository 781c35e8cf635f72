import { makeData } from '../../core/DataMgr';
import { EAcitivityType } from '../../core/Enums';
import { SingleBase } from '../../core/SingleFactory';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { ActivityGiftRateCFGUtils } from '../registry/ActivityCFGUtils';
import { G_ActivityData } from '../registry/ActivityData';
import { ActivityGiftCFGUtils } from '../registry/ActivityGiftUtils';
import { supplyActivity } from '../registry/receivers';
import { showingRewards } from '../shared/rewards';

/**
 * The gift bags of the battle pass. The record also counts the gifts of the celebration and of the opening race.
 * Its requests show their rewards, and reject with a `Refusal`.
 */
export class FearlessRoadGiftData extends SingleBase {
  private m_data: serverproto.RoleBPBagData | undefined;

  override clear(): void {
    this.m_data = undefined;
  }

  setData(record: serverproto.RoleBPBagData | undefined): void {
    this.m_data = record;
  }

  /** Server milliseconds of the daily reset. */
  getRefreshTime(): number {
    return Number(this.m_data?.refreshTime ?? 0);
  }

  /** Whether today's free reward is still to be had. */
  getDailyReward(): boolean {
    return this.m_data !== undefined && !this.m_data.dayReward;
  }

  /** The row of `ActivityGiftRateCfg` that comes next, and the bags counted towards it. */
  getGiftPurchaseProgress(): { id: number; count: number } | undefined {
    return this.m_data && { id: this.m_data.id, count: this.m_data.baseCount };
  }

  getGiftPurchaseData(): { id: number; num: number }[] {
    return this.m_data?.buyList.map(({ bagId, buyNum }) => ({ id: bagId, num: buyNum })) ?? [];
  }

  /** Without a record, the list of the gift's own activity counts, so that bought gifts do not look unbought. */
  getGiftIdPurchaseCount(bagId: number): number {
    if (this.m_data) return this.getGiftPurchaseData().find(({ id }) => id === bagId)?.num ?? 0;
    return ActivityGiftCFGUtils.getGiftIdBuyCount(ActivityGiftCFGUtils.getCFGById(bagId)?.ActivityId, bagId) ?? 0;
  }

  getGiftIdLeftNum(bagId: number): number {
    return Math.max(0, ActivityGiftCFGUtils.getCFGBuyLimit(bagId).num - this.getGiftIdPurchaseCount(bagId));
  }

  getGiftIdIsSoldOut(bagId: number): boolean {
    return this.getGiftIdLeftNum(bagId) === 0;
  }

  rdpCheckGiftDailyReward(): boolean {
    return this.running && this.getDailyReward();
  }

  rdpCheckGiftDailyPurchaseReward(): boolean {
    const progress = this.running && this.getGiftPurchaseProgress();
    const row = progress && ActivityGiftRateCFGUtils.getCFGById(progress.id);
    return Boolean(row && progress.count >= row.rate);
  }

  requestDailyGiftReward(): Promise<serverproto.SCBattlePassBagDayRewardGetAck> {
    return showingRewards(request('BATTLE_PASS_BAG_DAY_REWARD_GET'));
  }

  requestGiftPurchasePbReward(id: number): Promise<serverproto.SCBattlePassBagAccRewardGetAck> {
    return showingRewards(request('BATTLE_PASS_BAG_ACC_REWARD_GET', { id }));
  }

  /** The record stays after the activity has ended, when nothing of it can be claimed any more. */
  private get running(): boolean {
    return G_ActivityData.getActivityIsStarting(EAcitivityType.GIFT);
  }
}

export const G_FearlessRoadGiftData = makeData('FearlessRoadGiftData', FearlessRoadGiftData);

const daily = () => G_FearlessRoadGiftData.rdpCheckGiftDailyReward();
const forPurchases = () => G_FearlessRoadGiftData.rdpCheckGiftDailyPurchaseReward();

supplyActivity({ [EAcitivityType.GIFT]: record => G_FearlessRoadGiftData.setData(record) });
supplyRedPoints({
  ACTIVITY_GIFT: () => daily() || forPurchases(),
  ACTIVITY_GIFT_DAILY_REWARD: daily,
  ACTIVITY_GIFT_DAILY_PURCHASE: forPurchases,
});
