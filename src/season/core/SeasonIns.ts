import { TaskData } from '../../adventure/TaskData';
import { registerData } from '../../core/DataMgr';
import { COMMON_MSG, DATA_CHANGE, ESeasonType, SEASON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TimeMgr } from '../../core/TimeMgr';
import { CMD, serverproto } from '../../net/schema';
import { supplyRedPoints, type Waiting } from '../../ui/redpoint/checks';
import type { CardBattleSeason } from '../card_battle/CardBattleSeason';
import type { SeasonPet } from '../crusade/SeasonPetData';
import { rankTypes } from './rankTypes';
import { SeasonCFGUtils, SeasonGiftCFGUtils } from './SeasonCFGUtils';
import { fieldOfType, recordFields, type SeasonGame, seasonGames } from './seasonGames';

const { SeasonStatus_Starting } = serverproto.SeasonStatus;

/**
 * Which season is current, and what all season pages ask about it. It hands each record of the season notice to the
 * data object of its game. A `seasonId` argument is a row of the season table, which the record calls `activityId`.
 */
export class SeasonData {
  curSeason: serverproto.SeasonBase | undefined;

  init(): void {
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_ROLE_SEASON_NTF, this.onChange, this);
    for (const game of seasonGames.values()) game.initAfterConfig?.();
  }

  clear(): void {
    this.curSeason = undefined;
    for (const game of seasonGames.values()) game.setData(undefined);
  }

  onStartup({ roleSeason }: Pick<serverproto.SCStartupInfoNtf, 'roleSeason'>): void {
    // The notice comes again after a lost connection, when windows are open and the season may have moved on.
    const again = this.curSeason !== undefined;
    this.setCurrent(roleSeason?.curSeason ?? undefined);
    for (const field of recordFields) seasonGames.get(field)?.setData(roleSeason?.[field] ?? undefined);
    if (again) EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.SEASON_UPDATE);
  }

  onChange(notice: serverproto.SCRoleSeasonNtf): void {
    const { GameEvent } = EventMgr.Instance;
    this.setCurrent(notice.curSeason ?? undefined);
    GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.ROLE);
    for (const field of recordFields) {
      const game = seasonGames.get(field);
      const record = notice[field] ?? undefined;
      if (game?.changeeData) game.changeeData(record);
      else game?.setData(record);
    }
    GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.SEASON_UPDATE);
  }

  /** The listeners of a change still see the old season. */
  private setCurrent(season: serverproto.SeasonBase | undefined): void {
    if (this.curSeason && this.curSeason.seasonId !== season?.seasonId) {
      EventMgr.Instance.GameEvent.Dispatch(SEASON_MSG.SEASON_CHANGE);
    }
    this.curSeason = season;
  }

  // The current season

  /** Whatever its status. */
  getSeasonBaseData(): serverproto.SeasonBase | undefined {
    return this.curSeason;
  }

  /** Nothing unless a season runs. */
  getCurrentSeasonActivity(): { activityId: number; activityType: ESeasonType } | undefined {
    const { activityId, activityType } = this.curSeason ?? {};
    if (!activityId || !activityType || !this.getActivityIsStarting(activityType)) return undefined;
    return { activityId, activityType };
  }

  getActivityIdByType(type: ESeasonType): number | undefined {
    return this.curSeason?.activityType === type ? this.curSeason.activityId : undefined;
  }

  getActivityTypeById(seasonId: number | undefined): ESeasonType | undefined {
    return SeasonCFGUtils.getCFGBySeasonId(seasonId)?.Type;
  }

  getActivityStatus(type: ESeasonType): number | undefined {
    return this.getActivityIdByType(type) ? this.curSeason?.status : undefined;
  }

  getActivityIsStarting(type: ESeasonType): boolean {
    return this.getActivityStatus(type) === SeasonStatus_Starting;
  }

  /** Server seconds. */
  getAcitivityEndTime(type: ESeasonType): number | undefined {
    return this.getActivityIsStarting(type) ? Number(this.curSeason!.endTime) : undefined;
  }

  /** Whole seconds left; 0 unless the season runs. */
  get seasonOverTime(): number {
    if (this.curSeason?.status !== SeasonStatus_Starting) return 0;
    return Math.max(0, Number(this.curSeason.endTime) - TimeMgr.Instance.serverTimeSec);
  }

  /** The language key of the running season's rules. */
  getRule(): string | undefined {
    return SeasonCFGUtils.getCFGBySeasonId(this.getCurrentSeasonActivity()?.activityId)?.Rule;
  }

  /** The data object of the card battle that runs; nothing in all other seasons. */
  get curSeasonIns(): CardBattleSeason | undefined {
    const type = this.getCurrentSeasonActivity()?.activityType;
    const isCardBattle = type === ESeasonType.CARD_BATTLE || type === ESeasonType.SEASON5;
    return isCardBattle ? (this.gameOf(type) as CardBattleSeason | undefined) : undefined;
  }

  private gameOf(type: ESeasonType | undefined): SeasonGame | undefined {
    return type ? seasonGames.get(fieldOfType[type]) : undefined;
  }

  /** For the shared dialogs, whose checkboxes are choices of the pet crusade. */
  get pet(): SeasonPet {
    return seasonGames.get('pet') as SeasonPet;
  }

  // Tasks, ranks and gift packs

  /** Nothing for a season that the table does not know. */
  getSeasonTask(seasonId: number | undefined): readonly serverproto.StageTaskData[] | undefined {
    const type = this.getActivityTypeById(seasonId);
    return type ? (this.gameOf(type)?.getTaskData?.() ?? []) : undefined;
  }

  getRankType(seasonId: number | undefined): serverproto.RankType | undefined {
    const type = this.getActivityTypeById(seasonId);
    return type ? rankTypes[type] : undefined;
  }

  getGiftBuyData(seasonId: number, goodsId: number): serverproto.GiftBuyData | undefined {
    const gifts = this.gameOf(this.getActivityTypeById(seasonId))?.getGiftShopData();
    return gifts?.buy.find(entry => entry.goodsId === goodsId);
  }

  getGiftIdBuyCount(seasonId: number, goodsId: number): number | undefined {
    return this.getGiftBuyData(seasonId, goodsId)?.count;
  }

  /** How often a pack can still be bought. */
  getGiftIdBuyLeft(seasonId: number, goodsId: number): number {
    return Math.max(
      0,
      SeasonGiftCFGUtils.getCFGBuyLimit(goodsId).num - (this.getGiftIdBuyCount(seasonId, goodsId) ?? 0),
    );
  }

  getGiftIdIsSoldOut(seasonId: number, goodsId: number): boolean {
    return this.getGiftBuyData(seasonId, goodsId) !== undefined && this.getGiftIdBuyLeft(seasonId, goodsId) === 0;
  }

  // Red points

  rdbCheckEntrace(): Waiting {
    const type = this.getCurrentSeasonActivity()?.activityType;
    if (!type) return false;
    return this.rdbCheckTask() || this.rdpCheckGift() || this.gameOf(type)?.rdpCheckEntrance(type);
  }

  /** Whether a task of group 0 or 1 can be claimed; without a group, of either. */
  rdbCheckTask(group?: number): boolean {
    const groups = this.getSeasonTask(this.getCurrentSeasonActivity()?.activityId) ?? [];
    return groups
      .filter((_, index) => index < 2 && index === (group ?? index))
      .some(({ style, task }) => task.some(id => TaskData.Instance.getTaskStateRewardEnable(id, style)));
  }

  /** Only the free packs before the first paid one count. */
  rdpCheckGift(): boolean {
    const seasonId = this.getCurrentSeasonActivity()?.activityId;
    if (!seasonId) return false;
    for (const { Id, RMB } of SeasonGiftCFGUtils.getCFGByActivityId(seasonId)) {
      if (RMB) break;
      if (!this.getGiftIdIsSoldOut(seasonId, Id)) return true;
    }
    return false;
  }
}

export const SeasonIns = new SeasonData();

registerData('SeasonIns', () => SeasonIns);

supplyRedPoints({
  SEASON_ENTRACE: () => SeasonIns.rdbCheckEntrace(),
  SEASON_TASK_TAB: () => SeasonIns.rdbCheckTask(),
  SEASON_TASK_TAB_0: () => SeasonIns.rdbCheckTask(0),
  SEASON_TASK_TAB_1: () => SeasonIns.rdbCheckTask(1),
  SEASON_GIFT_TAB: () => SeasonIns.rdpCheckGift(),
});
