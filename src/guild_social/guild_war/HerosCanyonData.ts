import { openedToday } from '../../activity/column/dailyPopups';
import { supplyGiftPurchases } from '../../activity/registry/receivers';
import { BattleMode, EBattleMode } from '../../battle/BattleMode';
import { supplyBattle } from '../../battle/battleSources';
import { reportFight } from '../../battle/fightReport';
import { makeData } from '../../core/DataMgr';
import {
  EHerosCanyonBattleArea as Area,
  COMMON_MSG,
  DATA_CHANGE,
  EAcitivityType,
  EGlobalId,
  EUnlockId,
  EHerosCanyonMatchGuildType as Side,
} from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { LocalStorage } from '../../core/LocalStorage';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { SingleBase } from '../../core/SingleFactory';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { player } from '../../data/player';
import { UserData } from '../../login/UserData';
import { Refusal } from '../../net/Refusal';
import { request, requestById } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { orTip, read } from '../../ui/feedback/failure';
import { showTips } from '../../ui/feedback/tips';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { G_GuildData } from '../guild/GuildData';
import { isOfficer } from '../guild/guildRules';
import { ActivityHerosCanyonCFGUtils, type BuffEntry } from './ActivityHerosCanyonCFGUtils';
import {
  type AreaMember,
  areas,
  isDead,
  type MemberRank,
  placedMembers,
  rankMembers,
  type SideRecord,
  sideRecord,
} from './sides';

const { CGBS_None, CGBS_Prepare, CGBS_Fight } = serverproto.CrossGuildBattleState;
const { ERROR_OK, ERROR_FAIL } = serverproto.ErrorCode;

const ADV_DISABLE = 'HEROS_CANYON/ADV_DISABLE';
/** The kind of marquee notice that calls the guilds. */
const WAR_NOTICE = 6;

const capacities: Partial<Record<Area, number>> = {
  [Area.COMMANDERS_QUARTERS]: 1,
  [Area.IRON_MINE]: 3,
  [Area.STABLE]: 4,
  [Area.OUTPOST]: 50,
};

/** What the result screens show. All but the code is missing after a refusal. */
export interface ChallengeResult {
  errorCode: number;
  rewards?: readonly serverproto.KeyValueType[];
  selfFlag?: { origin: number; now: number };
  targetHp?: { hp: number; maxhp: number };
}

const raise = (...change: [DATA_CHANGE, EAcitivityType?]) =>
  EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, ...change);

const isPlayer = ({ uid }: serverproto.CrossGuildBattleGuildMemberData) => String(uid) === UserData.Instance.id;

/** The guild war: its state, the player's room with both guilds, and the fight that is being fought. */
export class HerosCanyonData extends SingleBase {
  /** `stateEndTime` is in server seconds. */
  private m_activity:
    | { currentDay: number; state: serverproto.CrossGuildBattleState; stateEndTime: number }
    | undefined;
  private m_signUpGuildIds: string[] | undefined;
  private m_roomId: number | undefined;
  private m_battleRoom: Map<Side, SideRecord> | undefined;
  private m_battleBuff: BuffEntry[] | undefined;
  private m_challengeMember: { area: Area; memberData: AreaMember } | undefined;
  private m_giftData: serverproto.GiftShopData | undefined;

  get __challengeMember__() {
    return this.m_challengeMember;
  }

  get __challenge_limit__(): number {
    return Number(TableHelper.getGlobalValue(EGlobalId.guildWarAttacksPerFighter));
  }

  override init(): void {
    const { GameEvent, NetEvent } = EventMgr.Instance;
    GameEvent.Register(COMMON_MSG.DATA_CHANGE, this.onDataChange, this);
    NetEvent.Register(CMD.SC_CROSS_GUILD_BATTLE_STATE_NTF, this.onState, this);
    NetEvent.Register(CMD.SC_CROSS_GUILD_BATTLE_FIGHT_NTF, this.onFight, this);
    NetEvent.Register(CMD.SC_WEB_GM_NOTICE_NTF, this.onMarquee, this);
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_PAY_GUILD_BATTLE_SHOP_CHANGE_NTF, this.onGifts, this);
  }

  override clear(): void {
    this.m_activity = this.m_roomId = this.m_battleRoom = this.m_battleBuff = undefined;
    this.m_challengeMember = this.m_giftData = this.m_signUpGuildIds = undefined;
  }

  // The event

  getActivityState(): serverproto.CrossGuildBattleState {
    return this.m_activity?.state ?? CGBS_None;
  }

  /** From the sign-up to the end of the fight. */
  isRunning(): boolean {
    return this.getActivityState() >= CGBS_Prepare && this.getActivityState() <= CGBS_Fight;
  }

  getCurrentDay(): number {
    return this.m_activity?.currentDay ?? 0;
  }

  /** In seconds. */
  getStateLeftTime(): number {
    return Math.max(0, (this.m_activity?.stateEndTime ?? 0) - TimeMgr.Instance.serverTimeSec);
  }

  getGiftData(): serverproto.GiftShopData | undefined {
    return this.m_giftData;
  }

  isDisableAdv(): boolean {
    return LocalStorage.get(ADV_DISABLE) === 1;
  }

  disableShowAdv(): void {
    LocalStorage.set(ADV_DISABLE, 1);
  }

  enableShowAdv(): void {
    LocalStorage.set(ADV_DISABLE, 0);
  }

  rdpCheckEntrace(): boolean {
    if (!player.isFunUnlock(EUnlockId.guildWar)) return false;
    return !openedToday('UI_HerosCanyon') || this.getChallengesLeft() > 0;
  }

  // Signing up

  getSignUpEnable(): boolean {
    return this.getActivityState() === CGBS_Prepare;
  }

  /** Nothing until the list of guilds has come. */
  getHasSignUp(): boolean | undefined {
    return this.m_signUpGuildIds?.includes(G_GuildData.__selfGuildId__ ?? '');
  }

  checkSignUpEnable(withTip = false): boolean {
    const obstacle = this.signUpObstacle();
    if (obstacle && withTip) void showTips(obstacle);
    return !obstacle;
  }

  private signUpObstacle(): string | undefined {
    const guildId = G_GuildData.__selfGuildId__;
    const count = Number(TableHelper.getGlobalValue(EGlobalId.minGuildWarMembers));
    if (!this.getSignUpEnable()) return 'txt_heros_canyon_37';
    if (!guildId) return 'txt_heros_canyon_11';
    if (!isOfficer(G_GuildData.getSelfGuildJob())) return 'txt_heros_canyon_12';
    if (this.getHasSignUp()) return 'txt_heros_canyon_13';
    return G_GuildData.getGuildMemberCount(guildId).num < count
      ? i18nLanguage('txt_heros_canyon_36', { count })
      : undefined;
  }

  // The room, in which nothing is found outside the fight state

  getBattleGuildData(side: Side): SideRecord | undefined {
    return this.getActivityState() === CGBS_Fight ? this.m_battleRoom?.get(side) : undefined;
  }

  getBattleEnable(withTip = false): boolean {
    if (this.getActivityState() !== CGBS_Fight) return false;
    if (G_GuildData.__selfGuildId__) return [Side.SELF, Side.TARGET].every(side => this.getBattleGuildData(side));
    if (withTip) void showTips('txt_heros_canyon_16');
    return false;
  }

  getBattleAreaMemeberMaxCount(area: Area): number {
    return capacities[area] ?? 0;
  }

  getBattleMembersByArea(side: Side, area: Area): readonly AreaMember[] {
    return this.getBattleGuildData(side)?.areaMembers.get(area) ?? [];
  }

  /** `place` counts from 1. */
  getBattleMemberInAreaByRank(side: Side, area: Area, place: number): AreaMember | undefined {
    return this.getBattleMembersByArea(side, area)[place - 1];
  }

  /** The area that holds a member. */
  getBattleMemberInArea(side: Side, uid: string): Area | undefined {
    return areas.find(area => this.getBattleMemberByUid(side, uid, area));
  }

  getBattleMemberByUid(side: Side, uid: string, area?: Area): AreaMember | undefined {
    const members = area ? this.getBattleMembersByArea(side, area) : placedMembers(this.getBattleGuildData(side));
    return members.find(({ slotData }) => slotData.uid === uid);
  }

  checkBattleMemberDead(member: AreaMember): boolean {
    return isDead(member);
  }

  getChallengesLeft(): number {
    return this.ownSlot?.battlesNumber ?? 0;
  }

  canChallenge(enemy: AreaMember): boolean {
    return !isDead(enemy) && this.getChallengesLeft() > 0;
  }

  getBattleBuff(): readonly BuffEntry[] {
    return this.m_battleBuff ?? [];
  }

  /** The bonuses of all enemy areas in which nobody lives. */
  calcuBattleBuff(): BuffEntry[] {
    const enemy = this.m_battleRoom?.get(Side.TARGET);
    const cleared = areas.filter(area => (enemy?.areaMembers.get(area) ?? []).every(isDead));
    return cleared.flatMap(area => ActivityHerosCanyonCFGUtils.getBuffs(area));
  }

  getRankData(side: Side): MemberRank[] {
    const record = this.getBattleGuildData(side);
    return record ? rankMembers(record) : [];
  }

  private get ownSlot() {
    return this.getBattleMemberByUid(Side.SELF, UserData.Instance.id ?? '')?.slotData;
  }

  // Fighting

  async startChallenge(defender: AreaMember | undefined): Promise<void> {
    const state = this.getActivityState();
    if (state !== CGBS_Fight) return showTips(state < CGBS_Fight ? 'txt_heros_canyon_34' : 'txt_heros_canyon_35');
    if (!defender || isDead(defender)) return showTips('txt_heros_canyon_33');
    if (this.getChallengesLeft() <= 0) return showTips('txt_heros_canyon_32');
    const { slotData, guildMember } = defender;
    if (!Number(slotData.uid)) return showTips('startChallenge - target uid Error');
    const area = this.getBattleMemberInArea(Side.TARGET, slotData.uid);
    const guildId = this.getBattleGuildData(Side.TARGET)?.guildId;
    if (!area || !guildId) return showTips('startChallenge - target area Error');
    const source = Number(guildMember.fightInfo?.uid)
      ? guildMember
      : await this.requestGuildMemberInfo(guildId, slotData.uid);
    if (!source || BattleMode.manager) return;
    if (!Number(source.fightInfo?.uid)) return showTips('startChallenge - PlayerFightInfo Error');
    guildMember.fightInfo = source.fightInfo;
    this.m_challengeMember = { area, memberData: defender };
    await BattleMode.Enter(EBattleMode.HEROS_CANYON);
  }

  /** Reports the hit points that the defender has left. A refusal is a result with its code; a lost reply rejects. */
  async requestChallengeResult(isWin: boolean, hp: number): Promise<ChallengeResult> {
    logger.log('Guild war fight:', isWin, hp);
    const origin = this.ownSlot?.flag ?? 0;
    if (!this.m_challengeMember || this.getBattleGuildData(Side.TARGET)?.isAllDead) return { errorCode: ERROR_FAIL };
    const { area, memberData } = this.m_challengeMember;
    const { uid } = memberData.slotData;
    const defender = { uid, hp: Math.max(0, Math.ceil(hp)) };
    let result: ChallengeResult;
    try {
      const reply = await reportFight(
        CMD.CS_CROSS_GUILD_BATTLE_FIGHT_REQ,
        { roomId: this.m_roomId, slotId: area, defender, battlesNumber: this.getChallengesLeft() },
        CMD.SC_CROSS_GUILD_BATTLE_FIGHT_ACK,
      );
      result = { errorCode: ERROR_OK, rewards: reply.itemList };
    } catch (error) {
      if (!(error instanceof Refusal) || !error.code) throw error;
      result = { errorCode: error.code };
    }
    await this.requestBattleInfo();
    const [own, target] = [this.ownSlot, this.getBattleMemberByUid(Side.TARGET, uid)?.slotData];
    if (result.errorCode !== ERROR_OK || !own || !target) return result;
    return { ...result, selfFlag: { origin, now: own.flag }, targetHp: { hp: target.hp, maxhp: target.maxhp } };
  }

  // Requests that show their own refusal, and then give false or nothing

  async requestBattleInfo(): Promise<boolean> {
    const reply = await read(request('CROSS_GUILD_BATTLE_INFO'));
    if (!reply?.data) return false;
    const { curActivityId, days, curState, lastTime, rooms } = reply.data;
    this.setActivityData(curActivityId, days, curState, Number(lastTime));
    const room = rooms.find(({ guildData }) => guildData.some(({ members }) => members.some(isPlayer)));
    this.setBattleRoomData(room?.roomId, room?.guildData);
    return true;
  }

  async requestActivitySignUp(guildId: string): Promise<boolean> {
    const reply = await orTip(request('CROSS_GUILD_BATTLE_SIGNUP', { guildId }));
    if (reply) await this.requestActivitySignUpGuilds();
    return reply !== undefined;
  }

  async requestActivitySignUpGuilds(): Promise<boolean> {
    const reply = await read(request('CROSS_GUILD_BATTLE_GUILD_REGISTRATION'));
    if (reply) this.m_signUpGuildIds = reply.guilds.map(String);
    return reply !== undefined;
  }

  async requestGuildMemberInfo(
    guildId: string,
    getUid: string,
  ): Promise<serverproto.CrossGuildBattleGuildMemberData | undefined> {
    const reply = await read(request('CROSS_GUILD_BATTLE_GUILD_GET_MEMBER_INFO', { guildId, getUid, routeUid: '0' }));
    return reply?.data ?? undefined;
  }

  /** Newest first. */
  async requestBattleLogList(): Promise<serverproto.CrossGuildBattleRoomHistory[] | undefined> {
    if (this.m_roomId === undefined) return [];
    const reply = await read(
      requestById(
        CMD.CS_CROSS_GUILD_BATTLE_ROOM_BATTLE_HISTORY_REQ,
        { roomId: this.m_roomId },
        CMD.CS_CROSS_GUILD_BATTLE_ROOM_BATTLE_HISTORY_RES,
      ),
    );
    return reply && [...reply.attackHistory].reverse();
  }

  // What has happened

  /** A player who has left the guild no longer fights for it. */
  private onDataChange(kind: DATA_CHANGE): void {
    const own = this.m_battleRoom?.get(Side.SELF);
    if (kind === DATA_CHANGE.GUILD_DATA && own && own.guildId !== G_GuildData.__selfGuildId__) this.setBattleRoomData();
  }

  setActivityData(_activityId: number, currentDay: number, state: number, stateEndTime: number): void {
    this.m_activity = { currentDay, state, stateEndTime };
    // The next war has others.
    if (state !== CGBS_Prepare) this.m_signUpGuildIds = undefined;
    raise(DATA_CHANGE.ACTIVITY_UPDATE, EAcitivityType.HEROS_CANYON);
  }

  setGiftData(record: serverproto.GiftShopData | undefined): void {
    this.m_giftData = record;
    raise(DATA_CHANGE.ACTIVITY_UPDATE, EAcitivityType.HEROS_CANYON);
  }

  /** Without arguments it drops the room. `known` sides stay unless listed, and lend their members to a list without. */
  setBattleRoomData(
    roomId?: number,
    guilds?: readonly serverproto.CrossGuildBattleGuildData[],
    known: ReadonlyMap<Side, SideRecord> = new Map(),
  ): void {
    const room = new Map(known);
    for (const guild of guilds?.filter(({ guildId }) => Number(guildId)) ?? []) {
      const stored = [...known.values()].find(({ guildId }) => guildId === String(guild.guildId));
      const members = guild.members.length ? guild.members : placedMembers(stored).map(one => one.guildMember);
      room.set(members.some(isPlayer) ? Side.SELF : Side.TARGET, sideRecord(guild, members));
    }
    if (roomId === undefined || !guilds) this.m_roomId = this.m_battleRoom = this.m_battleBuff = undefined;
    else if (room.has(Side.SELF)) {
      this.m_roomId = roomId;
      this.m_battleRoom = room;
      this.m_battleBuff = this.calcuBattleBuff();
    }
    raise(DATA_CHANGE.HEROS_CANYON);
  }

  private onState({ curActivityId, days, curState, lastTime }: serverproto.SCCrossGuildBattleStateNtf): void {
    const begins = this.m_activity && this.m_activity.state !== CGBS_Fight && curState === CGBS_Fight;
    this.setActivityData(curActivityId, days, curState, Number(lastTime));
    // The entrance's red point needs the room.
    if (begins) void this.requestBattleInfo();
  }

  private onFight({ roomId, guildData }: serverproto.SCCrossGuildBattleFightNtf): void {
    if (roomId === this.m_roomId) this.setBattleRoomData(roomId, guildData, this.m_battleRoom);
  }

  private onMarquee({ noticeInfo }: serverproto.SCWebGmNoticeNtf): void {
    if (noticeInfo?.typ === WAR_NOTICE) void this.requestBattleInfo();
  }

  /** The role also comes again after a lost connection, which may have taken notices with it. */
  private onStartup({ rolePay }: serverproto.SCStartupInfoNtf): void {
    this.setGiftData(rolePay?.guildBattleShop ?? undefined);
    if (this.m_activity) void this.requestBattleInfo();
  }

  private onGifts({ shopData }: serverproto.SCPayGuildBattleShopChangeNtf): void {
    this.setGiftData(shopData ?? undefined);
  }
}

export const G_HerosCanyonData = makeData('HerosCanyonData', HerosCanyonData);

supplyRedPoints({ HEROS_CANYAN_ENTRACE: () => G_HerosCanyonData.rdpCheckEntrace() });
supplyGiftPurchases({ [EAcitivityType.HEROS_CANYON]: () => G_HerosCanyonData.getGiftData()?.buy });
supplyBattle({
  canyon: {
    rival() {
      const { slotData, guildMember } = G_HerosCanyonData.__challengeMember__?.memberData ?? {};
      if (!slotData || !guildMember?.fightInfo) return undefined;
      const { fightInfo, briefInfo } = guildMember;
      return { snapshot: fightInfo, hp: slotData.hp, mountId: briefInfo?.curMountId, name: briefInfo?.nickName };
    },
    getBattleBuff: () => G_HerosCanyonData.getBattleBuff(),
    report: (win, hp) => G_HerosCanyonData.requestChallengeResult(win, hp),
    isAllDead: () => G_HerosCanyonData.getBattleGuildData(Side.TARGET)?.isAllDead ?? false,
  },
});
