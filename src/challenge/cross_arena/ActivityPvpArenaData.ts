import { supplyGiftPurchases } from '../../activity/registry/receivers';
import { BattleMode, EBattleMode } from '../../battle/BattleMode';
import { supplyBattle } from '../../battle/battleSources';
import { reportFight } from '../../battle/fightReport';
import { makeData } from '../../core/DataMgr';
import { COMMON_MSG, CROSS_PVP_ARENA_MSG, DATA_CHANGE, EAcitivityType, EGlobalId, EItemId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { SingleBase } from '../../core/SingleFactory';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { supplyCurrency } from '../../data/counts';
import { UserData } from '../../login/UserData';
import { requestById } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { orTip, read } from '../../ui/feedback/failure';
import { showTips } from '../../ui/feedback/tips';

const { CAS_None, CAS_Prepare, CAS_Start } = serverproto.CrossArenaState;

export type CrossPlayer = serverproto.CrossArenaUserInfo;

/** What the win screen shows. */
export interface FightResult {
  rewards: readonly serverproto.KeyValueType[];
  addScore: number;
}

interface Activity {
  acitvityId: number;
  state: serverproto.CrossArenaState;
  /** Server seconds. */
  stateEndTime: number;
  serviceName: readonly string[];
  isJoined: boolean;
}

interface FightInfo {
  myRank: number;
  fightScore: number;
  attackCount: number;
  attackCountTimer: number;
  top3: readonly CrossPlayer[];
  /** Strong, normal, weak. */
  battlePlayers: readonly (CrossPlayer | null)[];
  /** Strong, weak, normal: not the order of the players. */
  battlePlayersAtkScore: readonly number[];
}

interface ChallengePlayer extends Pick<serverproto.SCCrossArenaGetFightInfoRes, 'detailInfo'> {
  briefInfo: serverproto.PlayerBriefInfo;
  fightInfo: serverproto.PlayerFightInfo;
}

/** The arena across servers: its state, the player's standing and opponents, and the pages of ranking and log. */
export class ActivityPvpArenaData extends SingleBase {
  /** Standing and attacks have been asked for, and have not come. */
  fightInfoStale = false;
  private m_activity: Activity | undefined;
  private m_activityGift: serverproto.GiftShopData | undefined;
  private m_lastChampion: CrossPlayer | undefined;
  /** Held only in the battle phase. */
  private m_fightInfo: FightInfo | undefined;
  private m_challengePlayer: ChallengePlayer | undefined;
  /** By pages. */
  private m_rankList: (readonly serverproto.CrossArenaRankInfo[])[] = [];
  private m_battleLogList: (readonly serverproto.CrossArenaFightHistory[])[] = [];

  override init(): void {
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_CROSS_ARENA_STATE_NTF, this.onChange, this);
    NetEvent.Register(CMD.SC_CROSS_GIFT_RESET_NTF, this.onChange, this);
    NetEvent.Register(CMD.SC_PAY_FOR_GOODS_NTF, this.onDelivery, this);
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onChange, this);
  }

  override clear(): void {
    this.m_activity = this.m_activityGift = this.m_lastChampion = this.m_fightInfo = this.m_challengePlayer = undefined;
    this.fightInfoStale = false;
    this.clearRankList();
    this.clearBattleLogList();
  }

  // The event

  getActivityState(): serverproto.CrossArenaState {
    return this.m_activity?.state ?? CAS_None;
  }

  /** In seconds. */
  getStateLeftTime(): number {
    return Math.max(0, (this.m_activity?.stateEndTime ?? 0) - TimeMgr.Instance.serverTimeSec);
  }

  isActvitiyOpen(): boolean {
    return this.getActivityState() === CAS_Prepare || this.isActivityBattleStart();
  }

  isActivityBattleStart(): boolean {
    return this.getActivityState() === CAS_Start;
  }

  /** Whether the role takes part. */
  isActivityBattleEnable(): boolean {
    return this.m_activity?.isJoined ?? false;
  }

  getServiceName(): readonly string[] {
    return this.m_activity?.serviceName ?? [];
  }

  getActivityLastChampion(): CrossPlayer | undefined {
    return this.m_lastChampion;
  }

  getActivityGiftData(): serverproto.GiftShopData | undefined {
    return this.m_activityGift;
  }

  // The battle phase

  getMyScore(): number {
    return this.m_fightInfo?.fightScore ?? 0;
  }

  getMyRank(): number {
    return this.m_fightInfo?.myRank ?? 0;
  }

  getAttackCount(): { count: number; total: number } {
    return {
      count: this.m_fightInfo?.attackCount ?? 0,
      total: Number(TableHelper.getGlobalValue(EGlobalId.maxCrossArenaAttacks)),
    };
  }

  /** Server seconds from which the next attack refills; 0 when none does. */
  getAttackCountTimer(): number {
    return this.m_fightInfo?.attackCountTimer ?? 0;
  }

  getRefreshBattlePlayersCost(): { Id: number; num: number } {
    return { Id: EItemId.spar, num: Number(TableHelper.getGlobalValue(EGlobalId.crossArenaRefreshPriceInSpar)) };
  }

  /** 0 strong, 1 normal, 2 weak. */
  getBattlePlayer(index: number): CrossPlayer | undefined {
    return this.m_fightInfo?.battlePlayers[index] ?? undefined;
  }

  /** 0 strong, 1 weak, 2 normal. */
  getBattlePlayerWinScore(index: number): number {
    return this.m_fightInfo?.battlePlayersAtkScore[index] ?? 0;
  }

  getBattleTop3(index: number): CrossPlayer | undefined {
    return this.m_fightInfo?.top3[index];
  }

  getChallengePlayer(): ChallengePlayer | undefined {
    return this.m_challengePlayer;
  }

  async startChallenge(opponent: CrossPlayer | undefined): Promise<void> {
    const briefInfo = opponent?.briefInfo;
    if (!briefInfo || !this.isActivityBattleStart()) return;
    if (this.getAttackCount().count <= 0) return showTips('txt_heros_canyon_32');
    const { fightInfo, detailInfo = null } = (await this.requestPlayerInfo(String(briefInfo.uid))) ?? {};
    if (!fightInfo || BattleMode.manager) return;
    this.m_challengePlayer = { briefInfo, detailInfo, fightInfo };
    await BattleMode.Enter(EBattleMode.CROSS_PVP_ARENA);
  }

  // Ranking and log, which their windows empty when they open

  getRankList(): readonly serverproto.CrossArenaRankInfo[] {
    return this.m_rankList.flat();
  }

  getBattleLogList(): readonly serverproto.CrossArenaFightHistory[] {
    return this.m_battleLogList.flat();
  }

  clearRankList(): void {
    this.m_rankList = [];
  }

  clearBattleLogList(): void {
    this.m_battleLogList = [];
  }

  /** Appends, unless the page is there. */
  setRankList(entries: readonly serverproto.CrossArenaRankInfo[], page = this.m_rankList.length + 1): void {
    this.m_rankList[page - 1] = entries;
  }

  /** The same. */
  setBattleLogList(
    entries: readonly serverproto.CrossArenaFightHistory[],
    page = this.m_battleLogList.length + 1,
  ): void {
    this.m_battleLogList[page - 1] = entries;
  }

  // Requests: all but the report of a fight show their own refusal, and then give false or nothing.

  async requestCrossArenaInfo(): Promise<boolean> {
    const reply = await read(requestById(CMD.CS_CROSS_ARENA_INFO_REQ, null, CMD.SC_CROSS_ARENA_INFO_RES));
    if (!reply) return false;
    this.setActivity(reply);
    if (!this.isActivityBattleStart()) this.m_fightInfo = undefined;
    else if (reply.isJoined) await this.requestCrossArenaFightInfo();
    this.raise(CROSS_PVP_ARENA_MSG.ON_ACTIVITY_STATE_UPDATE);
    EventMgr.Instance.GameEvent.Dispatch(
      COMMON_MSG.DATA_CHANGE,
      DATA_CHANGE.ACTIVITY_UPDATE,
      EAcitivityType.CROSS_PVP_ARENA,
    );
    return true;
  }

  async requestCrossArenaFightInfo(): Promise<boolean> {
    this.fightInfoStale = true;
    const reply = await read(requestById(CMD.CS_CROSS_ARENA_FIGHT_INFO_REQ, null, CMD.SC_CROSS_ARENA_FIGHT_INFO_RES));
    if (reply) this.setFightInfo(reply);
    return reply !== undefined;
  }

  async requestRefreshBattlePlayers(): Promise<boolean> {
    const reply = await orTip(requestById(CMD.CS_CROSS_ARENA_MATCH_REQ, null, CMD.SC_CROSS_ARENA_MATCH_RES));
    if (reply && this.m_fightInfo) {
      this.m_fightInfo.fightScore = reply.fightScore;
      this.m_fightInfo.battlePlayers = [reply.strongPlayer, reply.normalPlayer, reply.weakPlayer];
      this.raise(CROSS_PVP_ARENA_MSG.ON_BATTLE_INFO_UPDATE);
    }
    return reply !== undefined;
  }

  requestPlayerInfo(targetUid: string): Promise<serverproto.SCCrossArenaGetFightInfoRes | undefined> {
    return read(
      requestById(CMD.CS_CROSS_ARENA_GET_FIGHT_INFO_REQ, { targetUid }, CMD.SC_CROSS_ARENA_GET_FIGHT_INFO_RES),
    );
  }

  /** Rejects with a `Refusal`, which the battle shows once its replay is over. */
  async requestFightResult(opponentUid: string, win: boolean): Promise<FightResult> {
    const { itemList, addScore } = await reportFight(
      CMD.CS_CROSS_ARENA_FIGHT_REQ,
      { opponentUid, fightResult: Number(win) },
      CMD.SC_CROSS_ARENA_FIGHT_RES,
    );
    void this.requestCrossArenaFightInfo();
    return { rewards: itemList, addScore };
  }

  /** Keeps a page, counted from 1, and gives whether it was the last. */
  async requestRankList(page: number): Promise<{ isEnd: boolean } | undefined> {
    const list = this.m_rankList;
    const reply = await read(requestById(CMD.CS_CROSS_ARENA_RANK_REQ, { page }, CMD.SC_CROSS_ARENA_RANK_RES));
    // The list was emptied meanwhile: the page belongs to an earlier opening.
    if (!reply || list !== this.m_rankList) return undefined;
    const own = reply.rankData.find(({ uid }) => String(uid) === UserData.Instance.id);
    if (own && this.m_fightInfo) {
      Object.assign(this.m_fightInfo, { fightScore: own.fightScore, myRank: own.rank });
      this.raise(CROSS_PVP_ARENA_MSG.ON_BATTLE_SCORE_UPDATE);
    }
    this.setRankList(reply.rankData, page);
    return reply;
  }

  /** The same for the fight log. */
  async requestFightHistory(page: number): Promise<{ isEnd: boolean } | undefined> {
    const list = this.m_battleLogList;
    const reply = await read(
      requestById(CMD.CS_CROSS_ARENA_FIGHT_HISTORY_REQ, { page }, CMD.SC_CROSS_ARENA_FIGHT_HISTORY_RES),
    );
    if (!reply || list !== this.m_battleLogList) return undefined;
    this.setBattleLogList(reply.fightHistory, page);
    return reply;
  }

  setActivity(info: serverproto.SCCrossArenaInfoRes): void {
    const { curActivityId: acitvityId, curState: state, serviceName, isJoined } = info;
    this.m_activityGift = info.gift ?? undefined;
    this.m_lastChampion = info.champions ?? undefined;
    this.m_activity = { acitvityId, state, stateEndTime: Number(info.lastTime), serviceName, isJoined };
  }

  setFightInfo(info: serverproto.SCCrossArenaFightInfoRes): void {
    const row = (id: number) => TableHelper.getConfig('PvpArenaCfg', id || 1);
    const scores = [row(info.strongCfg)?.AtkScore1, row(info.weakCfg)?.AtkScore2, row(info.normalCfg)?.AtkScore3];
    this.fightInfoStale = false;
    this.m_fightInfo = {
      myRank: info.myRank,
      fightScore: info.fightScore,
      attackCount: info.attackCount,
      attackCountTimer: Number(info.attackCountTimer),
      top3: info.topRankPlayers,
      battlePlayers: [info.strongPlayer, info.normalPlayer, info.weakPlayer],
      battlePlayersAtkScore: scores.map(score => score ?? 0),
    };
    this.raise(CROSS_PVP_ARENA_MSG.ON_BATTLE_INFO_UPDATE);
  }

  private raise(kind: CROSS_PVP_ARENA_MSG): void {
    EventMgr.Instance.GameEvent.Dispatch(CROSS_PVP_ARENA_MSG.EVENT, kind);
  }

  // Notices

  /**
   * The event has changed, somebody has beaten the player, or the role has come again after a lost connection, which may
   * have taken notices and replies with it. Until the steps after the login have read the event, there is nothing to renew.
   */
  private onChange(): void {
    if (!this.m_activity) return;
    this.fightInfoStale = true;
    void this.requestCrossArenaInfo();
  }

  /** The goods may be a pack of this event, with attacks in it. */
  private onDelivery(): void {
    if (this.isActivityBattleStart()) this.onChange();
  }
}

export const G_ActivityPvpArenaData = makeData('ActivityPvpArenaData', ActivityPvpArenaData);

supplyGiftPurchases({ [EAcitivityType.CROSS_PVP_ARENA]: () => G_ActivityPvpArenaData.getActivityGiftData()?.buy });
supplyBattle({
  crossArena: {
    rival() {
      const { briefInfo, fightInfo } = G_ActivityPvpArenaData.getChallengePlayer() ?? {};
      return fightInfo && { snapshot: fightInfo, mountId: briefInfo?.curMountId, name: briefInfo?.nickName };
    },
    report: win =>
      G_ActivityPvpArenaData.requestFightResult(
        String(G_ActivityPvpArenaData.getChallengePlayer()?.briefInfo.uid),
        win,
      ),
  },
});
supplyCurrency({ [EItemId.crossArenaCost]: () => G_ActivityPvpArenaData.getAttackCount().count });
