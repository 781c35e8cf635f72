import { registerData } from '../../core/DataMgr';
import { BtnStatus, COMMON_MSG, DATA_CHANGE, EGlobalId, ETransmitDataKey } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { UserTransmitData } from '../../core/UserTransmitData';
import { supplyPlayer } from '../../data/player';
import type { Row_LevelCfg } from '../../data/rows/heroes';
import type { Cells } from '../../data/store/cells';
import type { Table_LevelCfg } from '../../data/tables';
import { request } from '../../net/request';
import { CMD, type serverproto } from '../../net/schema';
import { read } from '../../ui/feedback/failure';
import { supplyRedPoints } from '../../ui/redpoint/checks';

/** How far the role has come through the chapters. Only the server's notices change it. */
export class AdventureData {
  static readonly Instance = new AdventureData();

  /** Absent until a role is there. */
  raw: serverproto.RoleRiskBattle | undefined;
  winJumpIds: number[] = [];

  init(): void {
    this.winJumpIds = String(TableHelper.getConfig('GlobalCfg', EGlobalId.winOfferLevels)?.Value ?? '')
      .split(';')
      .filter(Boolean)
      .map(Number);
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_ROLE_RISK_BATTLE_NTF, this.onProgress, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.raw = undefined;
  }

  // Levels

  get levelTable(): Table_LevelCfg {
    return TableHelper.getTable('LevelCfg')!;
  }

  /** 0 while no level is passed. */
  get lastCompleteLevel(): number {
    return this.raw?.levelId ?? 0;
  }

  /** The level to fight next; the last one when all are passed. */
  get currentLevel(): number {
    const { levelIds, maxId } = this.levelTable;
    return Number(levelIds.find(id => Number(id) > this.lastCompleteLevel) ?? maxId);
  }

  get completed(): boolean {
    return this.lastCompleteLevel >= this.levelTable.maxId;
  }

  get currentCfg(): Row_LevelCfg {
    return TableHelper.getTableRow('LevelCfg', this.currentLevel)!;
  }

  get currentNpcCfg(): Cells<'NpcCfg'> | undefined {
    return TableHelper.getConfig('NpcCfg', this.currentCfg.config.NpcID);
  }

  get currentNpcPackCfg(): Cells<'AttributePackCfg'> | undefined {
    return TableHelper.getConfig('AttributePackCfg', this.currentCfg.config.AttributePackID);
  }

  get currentChapter(): number {
    return this.currentCfg.config.Chapter;
  }

  /** "蘑菇森林1-5", as titles and rank lists name a level. */
  getChapterNameById(levelId: number, lineBreak = false): string {
    const level = TableHelper.getConfig('LevelCfg', levelId);
    return level ? `${level.LevelName}${lineBreak ? '\n' : ''}${level.Chapter}-${level.Order}` : '未上榜';
  }

  // Chapter rewards

  /** The levels whose chapter reward was claimed. */
  get chapterRewards(): readonly number[] {
    return this.raw?.rewardList ?? [];
  }

  get hasUntakeReward(): boolean {
    return this.getLatestRewardAvailable() > 0;
  }

  /** The last level up to the given one whose chapter reward is not claimed; 0 for none. */
  getLatestRewardAvailable(levelId = this.lastCompleteLevel): number {
    const ids = this.levelTable.getPassedLevels_HasReward(levelId).map(row => row.config.Id);
    return Math.max(0, ...ids.filter(id => !this.chapterRewards.includes(id)));
  }

  /** The levels with a chapter reward: claimable ones first, then those ahead, then the claimed ones. */
  get rewardLevels(): Row_LevelCfg[] {
    const order = [BtnStatus.CAN_RECIEVE, BtnStatus.UNCOMPLETE, BtnStatus.RECIEVED];
    const levels = this.levelTable.getAllChapter();
    return order.flatMap(status => levels.filter(row => row.status === status));
  }

  // Ranks

  /** One page of a rank list, counted from 1. A refusal shows its tip and rejects. */
  sendRankReq(style: serverproto.RankType, page: number): Promise<serverproto.SCPlayerRankAck> {
    const reply = request('PLAYER_RANK', { style, page });
    void read(reply);
    return reply;
  }

  /** The first page, or all of them joined. The callback runs only when every page has come. */
  async reqRankList(
    style: serverproto.RankType,
    allPages: boolean,
    done: (list: serverproto.SCPlayerRankAck) => void,
  ): Promise<void> {
    const ask = (page: number) => this.sendRankReq(style, page).catch(() => undefined);
    const list = await ask(1);
    if (!list) return;
    for (let page = 2; allPages && page <= list.total; page++) {
      const more = await ask(page);
      if (!more) return;
      list.rank.push(...more.rank);
    }
    done(list);
  }

  // Stories

  /** The level whose start story was shown last; 0 for none, or when the server cannot tell. */
  async getWatchedStoryChapter(): Promise<number> {
    const key = ETransmitDataKey.WATCHED_STORYID;
    if (UserTransmitData.get(key) === undefined) await UserTransmitData.request(key);
    return Number.parseInt(UserTransmitData.get(key) ?? '', 10) || 0;
  }

  setWatchedStoryChapter(levelId: number): void {
    UserTransmitData.save(ETransmitDataKey.WATCHED_STORYID, String(levelId));
  }

  // Notices

  private onStartup({ roleRiskBattle }: serverproto.SCStartupInfoNtf): void {
    this.take(roleRiskBattle);
  }

  private onProgress({ riskBattle }: serverproto.SCRoleRiskBattleNtf): void {
    this.take(riskBattle);
  }

  private take(record: serverproto.RoleRiskBattle | null | undefined): void {
    this.raw = record ?? undefined;
    logger.log('Last level passed', this.lastCompleteLevel);
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.ADVENTURE);
  }
}

registerData('AdventureData', () => AdventureData.Instance);
supplyPlayer({
  lastCompleteLevel: () => AdventureData.Instance.lastCompleteLevel,
  chapterRewards: () => AdventureData.Instance.chapterRewards,
  currentLevel: () => AdventureData.Instance.currentLevel,
});
supplyRedPoints({ NEW_CHAPTER_REWARD: () => AdventureData.Instance.hasUntakeReward });
