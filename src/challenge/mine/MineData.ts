import { TaskData } from '../../adventure/TaskData';
import { BattleMode, EBattleMode } from '../../battle/BattleMode';
import { supplyBattle } from '../../battle/battleSources';
import { reportFight } from '../../battle/fightReport';
import { makeData } from '../../core/DataMgr';
import {
  COMMON_MSG,
  DATA_CHANGE,
  EConfirmType,
  EGlobalId,
  EItemId,
  EMineChallengeType,
  EShopId,
  MINE_MSG,
} from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { secondsUntil } from '../../core/TimeMgr';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { supplyCurrency } from '../../data/counts';
import { UserData } from '../../login/UserData';
import { request } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { ShopData } from '../../shop/items/ShopData';
import { read } from '../../ui/feedback/failure';
import { Tip } from '../../ui/feedback/Tip';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { openUI } from '../../ui/page/opening';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { MineCFGUtils } from './MineCFGUtils';
import { MinePositions, type Position } from './MinePositions';

const { OCCUPY, CHALLENGE } = EMineChallengeType;
/** The type of log entry that says that somebody has challenged the player. */
const CHALLENGED = 4;

interface RankData<Entry> {
  total: number;
  self: Entry | null;
  rank: readonly Entry[];
}

/** The fight that was last begun. */
interface Challenge {
  posIdx: number;
  isRobot: boolean;
  targetUid: string;
  playerFightInfo: serverproto.PlayerFightInfo | null;
  playerBriefInfo: serverproto.PlayerBriefInfo | null;
}

const changed = (kind: DATA_CHANGE) => EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, kind);
const raise = (kind: MINE_MSG) => EventMgr.Instance.GameEvent.Dispatch(MINE_MSG.EVENT, kind);

/**
 * The mine: the map, the player's counts and chest, ranks and log, and the road from a button to a fight.
 * Reads show their own refusal and give whether they succeeded. Actions reject with a `Refusal` or the key of a tip.
 */
export class MineData extends MinePositions {
  /** Seconds between two reads of the open map, and of its chest. */
  readonly __tickPosDataDT__ = 30;
  readonly __tickBoxRewardCountDT__ = 5;
  /** Whether the panel of the best guilds is unfolded. */
  __showGuildTop3__ = true;

  private m_roleBattleStorm: serverproto.RoleBattleStorm | undefined;
  /** In seconds. It changes only when the server says so. */
  private m_leftRewardTime = 0;
  private m_rewardBoxNum = 0;
  private m_userRankRefreshTime = 0;
  private m_guildRankRefreshTime = 0;
  private m_userRankData: RankData<serverproto.PlayerRankInfo> | undefined;
  private m_guildRankData: RankData<serverproto.BattleStormGuildRankInfo> | undefined;
  private m_challengeLogList: readonly serverproto.BattleStormLog[] = [];
  /** Challenges by others since the log was last opened. */
  private m_othersChallengeSelf: { uid: string; isWin: boolean }[] = [];
  private m_challengeData: Challenge | undefined;
  /** A challenge is being bought, in whichever window. The next one costs more. */
  private m_buying = false;

  override init(): void {
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_BATTLE_STORM_DATA_CHANG_NTF, this.onOwnPosition, this);
    NetEvent.Register(CMD.SC_BATTLE_STORM_ROLE_DATA_CHANG_NTF, this.onRole, this);
    NetEvent.Register(CMD.SC_BATTLE_STORM_BE_CHALLENGED_NTF, this.onChallenged, this);
  }

  override clear(): void {
    this.clearBattleStormPosData();
    this.m_roleBattleStorm = this.m_userRankData = this.m_guildRankData = this.m_challengeData = undefined;
    this.m_leftRewardTime = this.m_rewardBoxNum = this.m_userRankRefreshTime = this.m_guildRankRefreshTime = 0;
    this.m_challengeLogList = [];
    this.m_othersChallengeSelf = [];
    this.m_buying = false;
  }

  // The player

  get battleStormMoney(): number {
    return this.m_roleBattleStorm?.battleStormMoney ?? 0;
  }

  get battleStormScore(): number {
    return this.m_roleBattleStorm?.battleStormScore ?? 0;
  }

  get __challengeData__(): Challenge | undefined {
    return this.m_challengeData;
  }

  /** The number of challenges left. */
  getChallengeLeftTime(): number {
    const { challengeCount = 0, challengeBuyCount = 0 } = this.m_roleBattleStorm ?? {};
    return challengeCount + challengeBuyCount;
  }

  getChallengeCost(): { Id: number; num: number } {
    const prices = GlobalCFGUtils.get(EGlobalId.mineChallengePrices);
    return prices[this.m_roleBattleStorm?.buyCount ?? 0] ?? prices.at(-1)!;
  }

  getLeftRewardTime(): number {
    return this.m_leftRewardTime;
  }

  /** Whether a position would still bring the player something today. */
  paysToday(): boolean {
    return this.m_leftRewardTime > 0 || this.getCurrentOccupyMineId() !== undefined;
  }

  getRewardBoxNum(): number {
    return this.m_rewardBoxNum;
  }

  getTaskResultTime(): number {
    return secondsUntil(this.m_roleBattleStorm?.taskRefTime);
  }

  setRoleBattleStormData(record?: serverproto.RoleBattleStorm | null): void {
    this.m_roleBattleStorm = record ?? undefined;
  }

  setPlayInfo(info: serverproto.SCBattleStormPlayerInfoAck): void {
    this.clearBattleStormPosData();
    for (const record of info.playerPosData) this.setBattleStormPosData(record.posIdx, record);
    this.m_leftRewardTime = info.leftTime / 1000;
    this.m_rewardBoxNum = info.boxCount;
    this.m_userRankRefreshTime = Number(info.playerRankRefTime);
    this.m_guildRankRefreshTime = Number(info.guildRankRefTime);
    changed(DATA_CHANGE.MINE_DATA);
  }

  // Ranks and log

  getRankUserResultTime(): number {
    return secondsUntil(this.m_userRankRefreshTime);
  }

  getRankGuildResultTime(): number {
    return secondsUntil(this.m_guildRankRefreshTime);
  }

  getUserRankData(): typeof this.m_userRankData {
    return this.m_userRankData;
  }

  getGuildRankData(): typeof this.m_guildRankData {
    return this.m_guildRankData;
  }

  setUserRankData(total: number, self: serverproto.PlayerRankInfo | null, rank: serverproto.PlayerRankInfo[]): void {
    this.m_userRankData = { total, self, rank };
    changed(DATA_CHANGE.RANKDATA_UPDATE);
  }

  setGuildRankData(
    total: number,
    self: serverproto.BattleStormGuildRankInfo | null,
    rank: serverproto.BattleStormGuildRankInfo[],
  ): void {
    this.m_guildRankData = { total, self, rank };
    changed(DATA_CHANGE.RANKDATA_UPDATE);
  }

  getChallengeLogList(): readonly serverproto.BattleStormLog[] {
    return this.m_challengeLogList;
  }

  setChallengeLogList(list: readonly serverproto.BattleStormLog[]): void {
    this.m_challengeLogList = list;
    raise(MINE_MSG.MINE_CHALLENGE_LOG_UPDATE);
  }

  /** Whether this is the player who challenged last. */
  getOthersChallengeSelf(uid: string): boolean {
    const latest = this.m_challengeLogList[0]?.targetInfo;
    return uid !== UserData.Instance.id && Boolean(latest) && String(latest!.uid) === uid;
  }

  updateOthersChallengeData(note: { uid: string; isWin: boolean }): void {
    this.m_othersChallengeSelf.push(note);
    changed(DATA_CHANGE.MINE_DATA);
  }

  clearOthersChallengeData(): void {
    this.m_othersChallengeSelf = [];
    changed(DATA_CHANGE.MINE_DATA);
  }

  // Red points

  rdpCheckCanOccupy(): boolean {
    return this.m_leftRewardTime > 0 && !this.getCurrentOccupyMineId();
  }

  rdpCheckOthersChallenge(onlyWinners = false): boolean {
    return this.m_othersChallengeSelf.some(({ isWin }) => isWin || !onlyWinners);
  }

  rdbCheckTask(): boolean {
    const { BattleStorm } = serverproto.TaskType;
    return MineCFGUtils.getCFGTaskIds().some(id => TaskData.Instance.getTaskStateRewardEnable(id, BattleStorm));
  }

  // Reads

  async requestBattleStormPlayInfo(): Promise<boolean> {
    const reply = await read(request('BATTLE_STORM_PLAYER_INFO'));
    if (reply) this.setPlayInfo(reply);
    return reply !== undefined;
  }

  async requestGetRewardBoxNum(): Promise<boolean> {
    const reply = await read(request('BATTLE_STORM_BOX_COUNT'));
    if (reply) this.setRewardBoxNum(reply.count);
    return reply !== undefined;
  }

  async requestLogData(): Promise<boolean> {
    const reply = await read(request('BATTLE_STORM_LOG'));
    if (reply) this.setChallengeLogList(reply.logList.filter(({ type }) => type === CHALLENGED));
    return reply !== undefined;
  }

  async requestUserRankData(): Promise<boolean> {
    const reply = await read(request('BATTLE_STORM_PLAYER_RANK'));
    if (reply) this.setUserRankData(reply.total, reply.self, reply.rank);
    return reply !== undefined;
  }

  async requestGuildRankData(): Promise<boolean> {
    const reply = await read(request('BATTLE_STORM_GUILD_RANK'));
    if (reply) this.setGuildRankData(reply.total, reply.selfGuild, reply.rank);
    return reply !== undefined;
  }

  // Actions

  /** Opens the chest. */
  async requestGetReward(): Promise<void> {
    const reply = await request('BATTLE_STORM_TIME_REWARD');
    if (reply.rewardList.length) GameMgr.Instance.showReward(reply.rewardList);
    this.setRewardBoxNum(0);
    void this.requestGetRewardBoxNum();
    void this.requestGuildRankData();
  }

  async requestAddChallengeTime(): Promise<void> {
    this.m_buying = true;
    await request('BATTLE_STORM_BUY_CHALLENGE_COUNT').finally(() => (this.m_buying = false));
    void showTips('txt_mine_tips_43');
  }

  /** Offers a challenge for crystals, and gives whether there is one more. With `toFight` a free one will do. */
  async confirmAddChallengeTime(toFight = false): Promise<boolean> {
    if (this.m_buying) throw new Tip('请稍候…');
    const cost = this.getChallengeCost();
    const question = i18nLanguage('txt_mine_tips_29', { num: cost.num });
    const dialog = await openUI('UI_ConfirmDialog', EConfirmType.cancel_and_confirm, question);
    dialog?.showPrice(() => [cost]);
    const agreed = dialog && (await new Promise(resolve => Object.assign(dialog, { CallBack: resolve })));
    // A new day has begun meanwhile: it brings free ones, and its first one costs less.
    if (agreed && toFight && this.getChallengeLeftTime() > 0) return true;
    if (agreed && this.getChallengeCost().num !== cost.num) return this.confirmAddChallengeTime(toFight);
    if (!agreed || !GameMgr.Instance.checkItemEnough(cost.Id, cost.num, true)) return false;
    await this.requestAddChallengeTime();
    return true;
  }

  /** The whole road from a button to a fight. Revenge names a player, everything else a position. */
  async confirmChallenge(type: EMineChallengeType, posIdx?: number, targetUid?: string): Promise<boolean> {
    logger.log(`[MineData] confirmChallenge - ${EMineChallengeType[type]}`);
    if (!this.paysToday()) throw new Tip('txt_mine_tips_35');
    // Before the question of the purchase, during which the open map may bring another holder.
    const before = this.getMineOccupyUser(posIdx)?.targetUid;
    // Nobody buys a challenge against a player who cannot be challenged: the request costs nothing and tells why.
    const needsChallenge = type !== OCCUPY && (!targetUid || this.isWithinReach(targetUid));
    if (needsChallenge && this.getChallengeLeftTime() <= 0 && !(await this.confirmAddChallengeTime(true))) return false;
    await this.requestBattleStormPlayInfo();
    if (type === OCCUPY || type === CHALLENGE) {
      const now = this.getMineOccupyUser(posIdx)?.targetUid;
      logger.log(`[MineData] confirmChallenge - originTargetUid: ${before} nowTargetUid: ${now}`);
      if (now !== before) throw new Tip('txt_mine_tips_44');
    }
    return this.requestChallenge(type, posIdx, targetUid);
  }

  /** Gives whether the position was taken or a fight has begun. */
  async requestChallenge(type: EMineChallengeType, posIdx?: number, targetUid?: string): Promise<boolean> {
    logger.log(`[Mine] requestChallenge - type: ${EMineChallengeType[type]} mineId: ${posIdx} targetUid: ${targetUid}`);
    const byPosition = type === OCCUPY || type === CHALLENGE;
    if (byPosition && !posIdx) throw new Tip('Challenge No MineId');
    if (!byPosition && !targetUid) throw new Tip('Challenge No TagetUid');
    const { challengePosData: record, fightInfo } = await request('BATTLE_STORM_CHALLENGE', { posIdx, targetUid });
    if (!record?.posIdx) throw new Tip('txt_mine_tips_41');
    if (!byPosition && record.playerCount) throw new Tip('txt_mine_tips_45');
    return this.beginAt(record, fightInfo);
  }

  private beginAt(record: Position, playerFightInfo: Challenge['playerFightInfo']): boolean {
    const { posIdx, ownerBrief, ownerRobotId } = record;
    // The notice that makes the player its holder may have been handled before this reply, which shows it free.
    if (!ownerBrief && !ownerRobotId && this.getCurrentOccupyMineId() === posIdx) return true;
    this.setBattleStormPosData(posIdx, record);
    const isOthers = this.getMineOccupyUser(posIdx)?.isSelf === false;
    if (isOthers && this.getMineIsProtecting(posIdx)) throw new Tip('txt_mine_tips_36');
    if (!this.getMineChallengeEnable(posIdx)) return this.getMineOccupyEnable(posIdx);
    const { isRobot, targetUid } = this.getMineOccupyUser(posIdx)!;
    if (!isRobot && !playerFightInfo) throw new Tip('requestChallenge - No Target');
    this.m_challengeData = { posIdx, isRobot, targetUid, playerFightInfo, playerBriefInfo: ownerBrief };
    void BattleMode.Enter(EBattleMode.MINE);
    return true;
  }

  async requestChallengeResult(win: boolean): Promise<readonly serverproto.KeyValueType[]> {
    const { posIdx, targetUid: posUid } = this.m_challengeData ?? {};
    if (!posIdx || !posUid) throw new Tip('requestBattleResult - ChallengeData Error');
    const reply = reportFight(
      CMD.CS_BATTLE_STORM_CHALLENGE_RESULT_REQ,
      { battleTime: 1, posIdx, posUid, battleResult: win },
      CMD.SC_BATTLE_STORM_CHALLENGE_RESULT_ACK,
    );
    void this.requestGuildRankData();
    return (await reply).rewardList;
  }

  private setRewardBoxNum(count: number): void {
    if (count === this.m_rewardBoxNum) return;
    this.m_rewardBoxNum = count;
    raise(MINE_MSG.MINE_REWARD_BOX_COINT_UPDATE);
  }

  // Notices

  private onStartup({ roleBattleStorm }: serverproto.SCStartupInfoNtf): void {
    this.setRoleBattleStormData(roleBattleStorm);
    // It comes again after a lost connection, which may have taken the new week's ranks with it.
    if (this.m_guildRankData) void this.requestGuildRankData();
  }

  private onRole({ ntfData }: serverproto.SCBattleStormRoleDataChangNtf): void {
    const money = this.battleStormMoney;
    this.setRoleBattleStormData(ntfData);
    changed(DATA_CHANGE.MINE_DATA);
    // Counters of currencies listen to this kind.
    if (money !== this.battleStormMoney) changed(DATA_CHANGE.ROLE);
  }

  private onOwnPosition({ selfPosData, leftTime }: serverproto.SCBattleStormDataChangNtf): void {
    const former = this.getCurrentOccupyMineId();
    if (selfPosData) {
      if (former) this.clearBattleStormPosData(former);
      this.setBattleStormPosData(selfPosData.posIdx, selfPosData);
    }
    if (leftTime) this.m_leftRewardTime = leftTime / 1000;
    changed(DATA_CHANGE.MINE_DATA);
    // A guard has returned to the position that the player left, or it was lost while nobody looked.
    if (former && former !== selfPosData?.posIdx) void this.requestBattleStormPlayInfo();
  }

  private onChallenged({ challengerUid, isChallengerWin }: serverproto.SCBattleStormBeChallengedNtf): void {
    if (!Number(challengerUid)) return;
    this.updateOthersChallengeData({ uid: String(challengerUid), isWin: isChallengerWin });
    void this.requestLogData();
    if (isChallengerWin) void this.requestBattleStormPlayInfo();
  }
}

export const G_MineData = makeData('MineData', MineData);

supplyRedPoints({
  MINE_STORM_ENTRACE: () =>
    G_MineData.rdbCheckTask() ||
    ShopData.Instance.rdpCheckShop(EShopId.storm) ||
    ((G_MineData.rdpCheckCanOccupy() || G_MineData.rdpCheckOthersChallenge(true)) && 'hint'),
  MINE_STORM_CHALLENGE_LOG: () => G_MineData.rdpCheckOthersChallenge(),
  MINE_STORM_TASK: () => G_MineData.rdbCheckTask(),
});
supplyBattle({
  mine: {
    rival() {
      const { isRobot, targetUid, playerFightInfo, playerBriefInfo, posIdx = 0 } = G_MineData.__challengeData__ ?? {};
      if (isRobot) return { robotId: Number(targetUid), name: MineCFGUtils.getCFGGuard(posIdx)?.RobotName };
      if (!playerFightInfo) return undefined;
      return { snapshot: playerFightInfo, mountId: playerBriefInfo?.curMountId, name: playerBriefInfo?.nickName };
    },
    report: win => G_MineData.requestChallengeResult(win),
  },
});
supplyCurrency({ [EItemId.mineBattleScore]: () => G_MineData.battleStormMoney });
