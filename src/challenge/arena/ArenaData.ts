import { BattleMode } from '../../battle/BattleMode';
import { type Rival, supplyBattle } from '../../battle/battleSources';
import { reportFight } from '../../battle/fightReport';
import { strToObj } from '../../core/cellText';
import { registerData } from '../../core/DataMgr';
import { ARENA_MSG, EGlobalId, EItemId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { supplyCurrency } from '../../data/counts';
import { request } from '../../net/request';
import { CMD, type serverproto } from '../../net/schema';
import { WS } from '../../net/WS';
import { openWindow } from '../../ui/neighbours';

export const arenaCost = (globalId: number) => strToObj(TableHelper.getGlobalValue(globalId));

/** The opponent of the fight in progress. */
export interface Challenge {
  name: string;
  /** Robots have none: they fight as their row says. */
  playerFightInfo?: serverproto.PlayerFightInfo;
  otherData: {
    isRobot: boolean;
    fashionId: number;
    /** A robot's row and figure. */
    configId?: number;
    npcCfgId?: number;
    /** What a revenge is for. */
    report?: serverproto.ArenaBattleReport;
  };
  mountId: number;
}

type Tickets = Pick<serverproto.RoleArena, 'challengeCount' | 'winCount' | 'totalCount'>;
type MatchCallback = (match: serverproto.SCArenaMatchAck) => void;

/** Tickets, opponents and the defence log of the arena, as the server last sent them. */
export class ArenaData {
  static readonly Instance = new ArenaData();

  arenaNtf: Tickets | undefined;
  /** Tickets refill up to here. */
  challengeMaxNum = 5;
  /** The top of the ranking with the player's own place, and the opponents: both are pushed after `sendArenaReq`. */
  arenaRankList: serverproto.SCArenaRankListAck | undefined;
  arenaMatch: serverproto.SCArenaMatchAck | undefined;
  /** The defence log, newest first. */
  report: serverproto.ArenaBRView[] = [];
  currChallengeObj: Challenge | undefined;
  private callback: MatchCallback | undefined;

  init(): void {
    // Also after a lost connection, over which somebody may wait for the opponents.
    const { callback } = this;
    this.clear();
    this.callback = callback;
    this.challengeMaxNum = Number(TableHelper.getGlobalValue(EGlobalId.maxArenaTickets)) || 5;
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_ARENA_NTF, this.onTickets, this);
    NetEvent.Register(CMD.SC_ARENA_CHANGE_NTF, this.onChange, this);
    NetEvent.Register(CMD.SC_ARENA_RANK_LIST_ACK, this.onRankList, this);
    NetEvent.Register(CMD.SC_ARENA_MATCH_ACK, this.onMatch, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.arenaNtf = this.arenaRankList = this.arenaMatch = this.currChallengeObj = this.callback = undefined;
    this.report = [];
  }

  get tickets(): number {
    return this.arenaNtf?.challengeCount ?? 0;
  }

  isHaveChallengeNum(): boolean {
    return this.tickets > 0;
  }

  get rival(): Rival | undefined {
    if (!this.currChallengeObj) return undefined;
    const { name, playerFightInfo: snapshot, otherData, mountId } = this.currChallengeObj;
    if (snapshot) return { name, snapshot, mountId, heroId: otherData.fashionId };
    return { name, robotId: otherData.configId ?? 0, npcId: otherData.npcCfgId };
  }

  changed(): void {
    EventMgr.Instance.GameEvent.Dispatch(ARENA_MSG.ON_ARENA_CHANGE);
  }

  // Requests: those that give a promise reject with a `Refusal`.

  /** Asks for ranking and opponents. The callback takes the place of one that still waits, and runs when both are here. */
  sendArenaReq(callback = this.callback): void {
    this.callback = callback;
    void WS.sendMsg(CMD.CS_ARENA_REQ);
  }

  async sendArenaRefreshMatch(): Promise<serverproto.SCArenaMatchAck> {
    this.arenaMatch = await request('ARENA_MATCH');
    return this.arenaMatch;
  }

  /** Once the replay has ended. */
  async sendArenaResult(
    targetUid: string,
    win: boolean,
    replay?: Promise<unknown>,
  ): Promise<serverproto.SCArenaResultAck> {
    const totalCount = this.arenaNtf && this.arenaNtf.totalCount + 1;
    const result = { targetUid, fightResult: Number(win), totalCount };
    return this.keepScore(await reportFight(CMD.CS_ARENA_RESULT_REQ, result, CMD.SC_ARENA_RESULT_ACK, replay));
  }

  /** Once the replay has ended. */
  async sendArenaRevengeResult(
    win: boolean,
    replay?: Promise<unknown>,
  ): Promise<serverproto.SCArenaBatReportRevengeAck> {
    const result = { battleResult: Number(win), report: this.currChallengeObj?.otherData.report };
    return this.keepScore(
      await reportFight(CMD.CS_ARENA_BAT_REPORT_REVENGE_REQ, result, CMD.SC_ARENA_BAT_REPORT_REVENGE_ACK, replay),
    );
  }

  sendArenaPlayerFightInfo(uid: string): Promise<serverproto.SCPlayerFightInfoAck> {
    return request('PLAYER_FIGHT_INFO', { uid });
  }

  sendArenaBuyTicket(buyCount: number): Promise<serverproto.SCArenaBuyCountAck> {
    return request('ARENA_BUY_COUNT', { buyCount });
  }

  async sendArenaLogReq(): Promise<serverproto.SCArenaBatReportListAck> {
    const reply = await request('ARENA_BAT_REPORT_LIST');
    this.report = reply.report;
    return reply;
  }

  /** Places count from 1, and both are included. Nothing is sent for less than two. */
  sendArenaRankReq(startIdx: number, endIdx: number): Promise<serverproto.SCArenaRankListAck> | undefined {
    if (startIdx >= endIdx) return undefined;
    return request('ARENA_RANK_LIST', { startIdx, endIdx });
  }

  /** What a fight has changed in the ranking. Its result tells the new score, but no rank. */
  async renewRanking(): Promise<void> {
    this.arenaRankList = await this.sendArenaRankReq(1, 3);
    this.changed();
  }

  private keepScore<Reply extends { score: number }>(reply: Reply): Reply {
    if (this.arenaRankList) this.arenaRankList.selfScore = reply.score;
    return reply;
  }

  // Notices

  private onStartup({ roleArena }: serverproto.SCStartupInfoNtf): void {
    if (roleArena) {
      this.arenaNtf = roleArena;
      this.challengeMaxNum = roleArena.challengeMax;
    }
    // The role comes again after a lost connection; a fight whose reply was lost has changed the opponents. During a fight
    // they must stay: on a new day the server would draw others, and refuse the report.
    if (this.arenaMatch && !BattleMode.fighting) this.sendArenaReq(this.callback ?? (() => this.changed()));
    this.renewWindows();
  }

  private onTickets(tickets: Tickets): void {
    this.arenaNtf = tickets;
    this.changed();
  }

  private onChange({ data }: serverproto.SCArenaChangeNtf): void {
    if (!data) return;
    this.challengeMaxNum = data.challengeMax;
    this.onTickets(data);
    // Somebody may have beaten the player. What the player has not asked for fails in silence.
    if (this.arenaRankList) this.renewRanking().catch(() => {});
    this.renewWindows();
  }

  /** Log and ranking are fetched by their windows. */
  private renewWindows(): void {
    openWindow('UI_ArenaLog')?.renew();
    openWindow('UI_Rank')?.renewArena();
  }

  private onRankList(list: serverproto.SCArenaRankListAck): void {
    this.arenaRankList = list;
  }

  private onMatch(match: serverproto.SCArenaMatchAck): void {
    const { callback } = this;
    this.arenaMatch = match;
    this.callback = undefined;
    callback?.(match);
  }
}

registerData('ArenaData', () => ArenaData.Instance);
supplyBattle({ arena: { rival: () => ArenaData.Instance.rival } });
supplyCurrency({ [EItemId.ticket]: () => ArenaData.Instance.arenaNtf?.challengeCount });
