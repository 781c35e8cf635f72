import { makeData } from '../../core/DataMgr';
import { ESeasonType } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { ShopData } from '../../shop/items/ShopData';
import { Joy } from '../../ui/kit/joy';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { SeasonCFGUtils, SeasonGiftCFGUtils } from '../core/SeasonCFGUtils';
import { SeasonIns } from '../core/SeasonIns';
import { supplySeasonGame } from '../core/seasonGames';
import { ScheduledSeason } from '../schedule/ScheduledSeason';
import { type ScheduleRow, SeasonScheduleCFGUtils } from '../schedule/SeasonScheduleCFGUtils';

/** Its row names the black market while no goblin season is current. */
const FIRST_GOBLIN_SEASON = 1003;

/** The goblin season: the crystals that the player spends unlock schedule rewards, beside a black market. */
export class SeasonGoblinData extends ScheduledSeason<serverproto.RoleSeasonSparData> {
  protected readonly types = [ESeasonType.GOBLIN];

  /** The black market is fetched with the record until it is known: at a login, or when the season begins. */
  override setData(record: serverproto.RoleSeasonSparData | undefined): void {
    const isKnown = this.m_data && ShopData.Instance.shopMap.has(this.shopId);
    super.setData(record);
    if (record && !isKnown) this.reqShopInfo().catch(error => logger.warn('The black market was not fetched', error));
  }

  get activityId(): number {
    return this.m_data?.activityId ?? 0;
  }

  /** Crystals spent in the season. */
  get sparCount(): number {
    return this.m_data?.sparCount ?? 0;
  }

  getScore(): number {
    return this.sparCount;
  }

  /** The number of tabs. */
  get totalSpecialLevel(): number {
    return SeasonScheduleCFGUtils.getCFGBySeasonId(this.activityId)?.at(-1)?.Tab ?? 1;
  }

  /** The tiers of the current tab. */
  getSeasonScheduleList(): readonly ScheduleRow[] {
    return SeasonScheduleCFGUtils.getCFGByTab(this.activityId, this.getScheduleRewardTab(this.activityId));
  }

  get shopId(): number {
    const seasonId = SeasonIns.getActivityIdByType(ESeasonType.GOBLIN) ?? FIRST_GOBLIN_SEASON;
    return SeasonCFGUtils.getCFGBySeasonId(seasonId)?.ShopType ?? 0;
  }

  /** The goods of the black market as last fetched, in the shop's order. */
  get goods() {
    const ids = ShopData.Instance.shopMap.get(this.shopId)?.goodsId ?? [];
    return ids.flatMap(id => TableHelper.getConfig('ShopGoodsCfg', id) ?? []);
  }

  // Red points

  isHaveScheduleReward(): boolean {
    return this.rdpCheckScheduleReward() || this.rdpCheckScheduleSpecialReward();
  }

  isHaveFreeReward(): boolean {
    if (!SeasonIns.getActivityIdByType(ESeasonType.GOBLIN)) return false;
    return this.goods.some(
      ({ Id, DiscountPayForNum, RestrictedType }) =>
        !DiscountPayForNum && RestrictedType && ShopData.Instance.quotaLeft(Id) > 0,
    );
  }

  isHaveFreeGift(): boolean {
    const { activityId } = this;
    return SeasonGiftCFGUtils.getCFGByActivityId(activityId).some(
      ({ Id, RMB }) => !RMB && !SeasonIns.getGiftIdIsSoldOut(activityId, Id),
    );
  }

  rdpCheckEntrance(): boolean {
    return this.isHaveScheduleReward() || this.isHaveFreeGift();
  }

  // Requests: each rejects with a `Refusal`.

  reqShopInfo() {
    return ShopData.Instance.sendShopInfoReq(this.shopId);
  }

  override requestScheduleReward(level: number): Promise<boolean> {
    return this.showRewardOf(request('SEASON_SPAR_GET_SCORE_REWARD', { level }));
  }

  override requestScheduleSpecialReward(): Promise<boolean> {
    return this.showRewardOf(request('SEASON_SPAR_GET_BOSS_REWARD'), Joy.huge);
  }
}

export const G_SeasonGoblinData = makeData('SeasonGoblinData', SeasonGoblinData);

supplySeasonGame('spar', G_SeasonGoblinData);

supplyRedPoints({
  SEASON_GOBLIN_SCHEDULE_TAB: () => G_SeasonGoblinData.isHaveScheduleReward(),
  SEASON_GOBLIN_BLACK_SHOP_TAB: () => G_SeasonGoblinData.isHaveFreeReward(),
});
