import { ERewardStatus, type ESeasonType } from '../../core/Enums';
import { SingleBase } from '../../core/SingleFactory';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { GameMgr, type Reward } from '../../ui/GameMgr';
import { Joy } from '../../ui/kit/joy';
import type { Waiting } from '../../ui/redpoint/checks';
import { SeasonIns } from '../core/SeasonIns';
import type { SeasonGame } from '../core/seasonGames';
import { SeasonScheduleCFGUtils } from './SeasonScheduleCFGUtils';

const { NONE, CAN_RECIEVE, RECIEVED } = ERewardStatus;

/** What the base reads of a season's record. */
export interface ScheduledRecord {
  rewardLevel?: Readonly<Record<number, boolean>>;
  specialLevel?: number;
  gift?: serverproto.GiftShopData | null | undefined;
}

/**
 * The base of a season game's data object: its record, and the schedule rewards that its score unlocks.
 * A season without rows in the schedule table has nothing to claim.
 */
export abstract class ScheduledSeason<R extends ScheduledRecord = ScheduledRecord>
  extends SingleBase
  implements SeasonGame<R>
{
  /** The types of season that this game serves. */
  protected abstract readonly types: readonly ESeasonType[];
  protected m_data: R | undefined;

  /** The value that the limits of the schedule are compared with. */
  abstract getScore(): number;
  abstract rdpCheckEntrance(type: ESeasonType): Waiting;

  override clear(): void {
    this.m_data = undefined;
  }

  setData(record: R | undefined): void {
    this.m_data = record;
  }

  getData(): R | undefined {
    return this.m_data;
  }

  getGiftShopData(): serverproto.GiftShopData | undefined {
    return this.m_data?.gift ?? undefined;
  }

  /** The id of the running season, if it is one of this game. */
  get runningSeasonId(): number | undefined {
    const season = SeasonIns.getCurrentSeasonActivity();
    return season && this.types.includes(season.activityType) ? season.activityId : undefined;
  }

  /** The state of a row's reward, or with `special` of the chest that needs all rows of the row's tab. */
  getScheduleRewardStatus(rowId: number, special = false): ERewardStatus | undefined {
    const row = SeasonScheduleCFGUtils.getCFGById(rowId);
    if (!row) return undefined;
    if (special ? rowId <= (this.m_data?.specialLevel ?? 0) : this.m_data?.rewardLevel?.[rowId]) return RECIEVED;
    if (this.getScore() < SeasonScheduleCFGUtils.getCFGRewardLimit(rowId).num) return NONE;
    if (!special) return CAN_RECIEVE;
    const { num, count } = this.getScheduleSpecialRewardsProgress(row.SeasonId, row.Tab);
    return num === count ? CAN_RECIEVE : NONE;
  }

  /** The tab to show: the first with something to claim, else the first with something to earn. 0 without a schedule. */
  getScheduleRewardTab(seasonId: number | undefined): number {
    const rows = SeasonScheduleCFGUtils.getCFGBySeasonId(seasonId) ?? [];
    const first = (status: ERewardStatus) =>
      rows.find(
        ({ Id }) => this.getScheduleRewardStatus(Id) === status || this.getScheduleRewardStatus(Id, true) === status,
      );
    return (first(CAN_RECIEVE) ?? first(NONE) ?? rows.at(-1))?.Tab ?? 0;
  }

  /** How many rows of a tab are claimed, and how many it has. */
  getScheduleSpecialRewardsProgress(seasonId: number, tab: number): { num: number; count: number } {
    const rows = SeasonScheduleCFGUtils.getCFGByTab(seasonId, tab);
    return { num: rows.filter(({ Id }) => this.m_data?.rewardLevel?.[Id]).length, count: rows.length };
  }

  getScheduleRewardsAllReceived(seasonId: number): boolean {
    const rows = SeasonScheduleCFGUtils.getCFGBySeasonId(seasonId) ?? [];
    return rows.every(({ Id }) => this.getScheduleRewardStatus(Id, true) === RECIEVED);
  }

  /** A row of the current tab can be claimed; with an index from 1, the row at that index. */
  rdpCheckScheduleReward(index?: number): boolean {
    const seasonId = this.runningSeasonId;
    return SeasonScheduleCFGUtils.getCFGByTab(seasonId, this.getScheduleRewardTab(seasonId)).some(
      ({ Id }, i) => (!index || i === index) && this.getScheduleRewardStatus(Id) === CAN_RECIEVE,
    );
  }

  rdpCheckScheduleSpecialReward(): boolean {
    const seasonId = this.runningSeasonId;
    const chest = SeasonScheduleCFGUtils.getCFGSpecialRewardId(seasonId, this.getScheduleRewardTab(seasonId));
    return chest !== undefined && this.getScheduleRewardStatus(chest, true) === CAN_RECIEVE;
  }

  /** Claims a row and shows its reward; rejects with a `Refusal`. */
  requestScheduleReward(level: number): Promise<boolean> {
    return this.showRewardOf(request('SEASON_SILVER_GET_SCORE_REWARD', { level }));
  }

  /** The same for the chest of the current tab. */
  requestScheduleSpecialReward(): Promise<boolean> {
    return this.showRewardOf(request('SEASON_SILVER_GET_BOSS_REWARD'), Joy.huge);
  }

  protected async showRewardOf(reply: Promise<{ rewardList: readonly Reward[] }>, joy?: Joy): Promise<boolean> {
    const { rewardList } = await reply;
    if (rewardList.length) GameMgr.Instance.showReward(rewardList, undefined, joy);
    return true;
  }
}
