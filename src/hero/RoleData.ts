import { formatNumber, num2StrWithUnitsRes } from '../core/common/numbers';
import { registerData } from '../core/DataMgr';
import {
  BASE_ATTR,
  COMMON_MSG,
  DATA_CHANGE,
  EGlobalId,
  EItemId,
  EQUIP_MSG,
  ERechargeMonthId,
  ROLE_MSG,
  SDK_REPORT_MSG,
} from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { logger } from '../core/Logger';
import { TableHelper } from '../core/TableHelper';
import type { RowOf } from '../core/tables';
import { currencies, supplyCurrency } from '../data/counts';
import { player, supplyPlayer } from '../data/player';
import { request } from '../net/request';
import { CMD, serverproto } from '../net/schema';
import { Tip } from '../ui/feedback/Tip';
import { openWindow } from '../ui/neighbours';
import { RoleCounters } from './RoleCounters';
import { emptyRole } from './roleRecord';

/** A number before and after a change that still has to be shown. */
export interface Change {
  before: number;
  after: number;
}

type PrivilegeCard = serverproto.PrivilegeCard;

/** The privilege card that shortens the anvil's upgrades, and the type of its rows. */
const anvilCard = 2;

/** The player's role: level, currencies, attributes and privileges as the server last sent them. */
export class RoleData extends RoleCounters {
  static readonly Instance = new RoleData();

  /** Stamina stones, the monster on the field, boss keys and dropped equipment; replaced whole by each notice. */
  roleChest = new serverproto.RoleChest();
  /** Battle attributes by their name in `BASE_ATTR`. */
  heroConfig: Partial<Record<keyof typeof BASE_ATTR, number>> = {};
  /** Values by `EPrivilege`; absent until a role is there. */
  privilegeKV: Record<number, number> | undefined;
  privilegeCard: PrivilegeCard[] | undefined;

  /** Experience needed by the level for which `setMaxExp` was last called. */
  maxExp = 1000;
  maxLevel = 1;
  /** How much faster the adventure runs with a month card. */
  speedAdd = 1;

  /** Changes that the role panel and the main screen still have to show. At most one change of the level waits. */
  addExpTeam: Change[] = [];
  addLevelTeam: Change[] = [];
  addPowerTeam: Change[] = [];

  /** True while the start-up notice is being taken over. */
  isInit = false;
  /** Breakdowns of equipment whose rewards are still flying over the screen. */
  _isDecompare = 0;
  /** True while the transfer window promotes the role. */
  Transfering = false;
  /** Off: changes of the fight power wait for the main screen to show them together. */
  showPowerChange = true;

  /** At each login, with the tables loaded. */
  init(): void {
    this.forgetRole();
    for (const config of TableHelper.getAllConfigs('RoleLvCfg')) {
      this.maxLevel = Math.max(this.maxLevel, config.Id);
    }
    this.speedAdd = Number(TableHelper.getGlobalValue(EGlobalId.monthCardFightSpeed)) || 1;

    const { NetEvent, GameEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_BASE_LEVEL_UP_NTF, this.levelUp, this);
    NetEvent.Register(CMD.SC_ROLE_BASE_INFO_NTF, this.onInfoChange, this);
    NetEvent.Register(CMD.SC_ROLE_CHEST_NTF, this.onRoleChestUpdate, this);
    NetEvent.Register(CMD.SC_PRIVILEGE_CHANGE_NTF, this.onPrivilegeChange, this);
    GameEvent.Register(EQUIP_MSG.DEOPAREA_CHANGE, this.dropAreaChange, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.forgetRole();
    this.heroConfig = {};
    this.privilegeKV = undefined;
    this.privilegeCard = undefined;
    this.Transfering = false;
    this.showPowerChange = true;
  }

  private forgetRole(): void {
    this.addExpTeam = [];
    this.addLevelTeam = [];
    this.addPowerTeam = [];
    this._isDecompare = 0;
    this.rolebase = emptyRole();
    this.roleChest = new serverproto.RoleChest();
  }

  // The record in other words

  get stage(): number {
    return this.rolebase.jobStage;
  }

  getPower(): number {
    return this.rolebase.fightPower;
  }

  /** Crystals and gold as players read them. */
  get spar(): string {
    return num2StrWithUnitsRes(this.rolebase.spar);
  }

  get coin(): string {
    return num2StrWithUnitsRes(this.rolebase.coin);
  }

  /** The figure of the hero that the role shows and fights as. */
  get npcId(): number | undefined {
    return TableHelper.getConfig('HeroCfg', this.rolebase.fashionId)?.NPCID;
  }

  getSkinUrl(npcId: number): string {
    return TableHelper.getConfig('NpcCfg', npcId)?.spinePath ?? '';
  }

  // Stones

  /** Stamina stones that are left, less the hits that the server has not settled yet. */
  get stoneNum(): number {
    return Math.max(this.roleChest.chestKey - player.unchargedHits(), 0);
  }

  set stoneNum(value: number) {
    this.roleChest.chestKey = value;
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.STONE_CHANGE);
  }

  get serverStoneNum(): number {
    return Math.max(this.roleChest.chestKey, 0);
  }

  get stoneString(): string {
    return formatNumber(this.stoneNum, 5, 2, true);
  }

  // Currencies

  get runeCard(): number {
    return this.getCurrency(EItemId.runeCard);
  }

  /** The amount of an item that is kept like money, -1 for any other item. */
  getCurrency(itemId: number): number {
    const count = currencies[itemId as EItemId];
    return count ? (count(itemId) ?? 0) : -1;
  }

  // Month cards and privileges

  get monthCard(): boolean {
    return player.hasMonthCard(ERechargeMonthId.MONTH);
  }

  get lifeCard(): boolean {
    return player.hasMonthCard(ERechargeMonthId.LIFE);
  }

  /** By how much the idle adventure runs faster. */
  get attackSpeed(): number {
    return player.wantsSpeed() && this.monthCard ? this.speedAdd : 1;
  }

  /** The value of an `EPrivilege`, or nothing: each caller knows what holds without it. */
  getPrivilegeVal(id: number): number | undefined {
    return this.privilegeKV?.[id];
  }

  get PrivilegeCard(): PrivilegeCard[] | undefined {
    return this.privilegeCard;
  }

  GetPrivilegeCardbyType(type: number): PrivilegeCard | null {
    return this.privilegeCard?.find(card => card.pCardType === type) ?? null;
  }

  /** Percent by which the privilege card shortens the anvil's upgrades. */
  GetPrivilegeCardATime(): number {
    return this.anvilCut(0);
  }

  /** The same at the card's previous level. */
  GetPrePrivilegeCardATime(): number {
    return this.anvilCut(-1);
  }

  private anvilCut(levels: number): number {
    const card = this.GetPrivilegeCardbyType(anvilCard);
    if (!card) return 0;
    const rows = TableHelper.getTableRows('PrivilegeCardDetailCfg', card.curLevel + levels, 'Level');
    const row = rows.find(({ config }) => config.Type === anvilCard);
    return Number(row?.config.Privilege.split(':')[1]) || 0;
  }

  // Levels and jobs

  setMaxExp(level: number): void {
    this.maxExp = this.level_row(level)?.config.Exp ?? this.maxExp;
  }

  level_row(level: number): RowOf<'RoleLvCfg'> | undefined {
    return TableHelper.getTableRow('RoleLvCfg', level);
  }

  transfer_row(stage: number): RowOf<'TransferCfg'> | undefined {
    return TableHelper.getTableRow('TransferCfg', stage, 'TransferStage');
  }

  getTransferName(stage: number): string {
    return this.transfer_row(stage)?.config.Name ?? '';
  }

  getJobIcon(_jobId: number, stage: number): string {
    return `UIMainWin/UI_Transfer/${this.transfer_row(stage)?.config.Icon ?? ''}`;
  }

  getJobIconRowBg(_jobId: number, stage: number): string {
    return `UIMainWin/UI_Transfer/${this.transfer_row(stage)?.config.RowBg ?? ''}`;
  }

  /** Promotes the role to its next job stage. The reply holds the rewards. */
  async transfer(): Promise<serverproto.SCTransferJobAck> {
    try {
      return await request('TRANSFER_JOB');
    } catch (reason) {
      logger.warn('The server refused the transfer', reason);
      throw new Tip('转职失败');
    }
  }

  /** Equipment is being broken down: gold and experience rise when its rewards have arrived on the screen. */
  startDecompare(): void {
    this._isDecompare++;
  }

  stopDecompare(): void {
    this._isDecompare = Math.max(this._isDecompare - 1, 0);
  }

  // Notices

  onStartup(notice: serverproto.SCStartupInfoNtf): void {
    const oldLevel = this.rolebase.baseLevel;
    this.isInit = true;
    try {
      this.onInfoChange(notice);
    } finally {
      this.isInit = false;
    }
    this.onPrivilegeChange({ data: notice.rolePrivilege });
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.ROLE_DATA_STARTUP, notice);
    // The notice of a new level may have been lost with the connection.
    const newLevel = this.rolebase.baseLevel;
    if (oldLevel && newLevel > oldLevel) this.levelUp({ newLevel, oldLevel });
  }

  onInfoChange(notice: Pick<serverproto.SCRoleBaseInfoNtf, 'roleBase' | 'roleChest'>): void {
    const { GameEvent } = EventMgr.Instance;
    if (notice.roleChest) this.onRoleChestUpdate({ chest: notice.roleChest });
    const next = notice.roleBase;
    if (!next) return;
    const { rolebase, isInit } = this;
    const { coin, baseLevel, baseExp, fightPower } = rolebase;
    const level = next.baseLevel;
    const exp = Number(next.baseExp);

    rolebase.spar = Number(next.spar);
    GameEvent.Dispatch(COMMON_MSG.SPAR_CHANGE);
    rolebase.coin = Number(next.coin);
    if (!isInit && !this._isDecompare && rolebase.coin !== coin) {
      GameEvent.Dispatch(COMMON_MSG.MONEY_RESET, rolebase.coin - coin);
    }
    rolebase.rmb = Number(next.rmb);

    if (!isInit && level !== baseLevel) this.queueLevel(baseLevel, level);
    if (!isInit && (level !== baseLevel || exp !== baseExp)) this.announceExp(baseExp, exp);
    rolebase.baseLevel = level;
    rolebase.baseExp = exp;

    for (const { key, value } of next.battleAttrList) {
      this.heroConfig[BASE_ATTR[key] as keyof typeof BASE_ATTR] = value;
    }
    this.heroConfig.hp = this.heroConfig.maxHp;
    GameEvent.Dispatch(ROLE_MSG.ATTR_RESET);

    rolebase.totalRecharge = Number(next.totalRecharge);
    rolebase.vipExp = Number(next.vipExp);
    rolebase.vipLevel = next.vipLevel;
    rolebase.jobId = next.jobId;
    rolebase.jobStage = next.jobStage;
    rolebase.jobTask = next.jobTask;
    GameEvent.Dispatch(COMMON_MSG.TASK_CHANGE);

    rolebase.fightPower = Number(next.fightPower);
    if (!isInit && rolebase.fightPower !== fightPower) {
      this.addPowerTeam.push({ before: fightPower, after: rolebase.fightPower });
      if (this.showPowerChange) openWindow('UI_Main')?.showAddPower();
    }

    rolebase.dailyResetTimeStamp = Number(next.dailyResetTimeStamp);
    rolebase.repressSkillPvpVal = next.repressSkillPvpVal;
    rolebase.guideId = next.guideId;
    rolebase.questionReward = next.questionReward;
    rolebase.storyId = next.storyId;
    rolebase.cguide = next.cguide;
    rolebase.mapAnimation = next.mapAnimation;
    rolebase.createReward = next.createReward;
    rolebase.resList = next.resList;
    rolebase.id = next.id;
    GameEvent.Dispatch(COMMON_MSG.RES_CHANGE);
    GameEvent.Dispatch(COMMON_MSG.STONE_CHANGE);

    rolebase.onlineRewardId = next.onlineRewardId;
    rolebase.fashionId = next.fashionId;
    GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.TASK);
    GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.ROLE);
    if (!isInit && level !== baseLevel) GameEvent.Dispatch(SDK_REPORT_MSG.track_levelup);
  }

  /** A further change of the level waits until the role panel has shown the first. */
  private queueLevel(before: number, after: number): void {
    if (this.addLevelTeam.length === 0) this.addLevelTeam.push({ before, after });
  }

  private announceExp(before: number, after: number): void {
    if (this._isDecompare || this.Transfering) {
      this.addExpTeam.push({ before, after });
      return;
    }
    openWindow('UI_GM')?.close();
    // With a new level, the bar of the old one fills up first.
    const old = this.addLevelTeam[0];
    const target = old ? (this.level_row(old.before)?.config.Exp ?? after) : after;
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.EXP_CHANGE, target - before, target);
  }

  private levelUp({ newLevel, oldLevel }: serverproto.SCBaseLevelUpNtf): void {
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.ROLE_LEVEL_UP, newLevel, oldLevel);
    logger.log('升级了');
  }

  private onRoleChestUpdate({ chest }: Pick<serverproto.SCRoleChestNtf, 'chest'>): void {
    const coins = this.roleChest.bossExchangeMoney;
    if (chest) this.roleChest = chest;
    this.dropAreaChange();
    // Counters of currencies listen to this kind.
    if (coins !== this.roleChest.bossExchangeMoney) {
      EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.ROLE);
    }
  }

  private dropAreaChange(): void {
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.ROLE_CHEST);
  }

  private onPrivilegeChange({ data }: Pick<serverproto.SCPrivilegeChangeNtf, 'data'>): void {
    this.privilegeKV = data?.privilege;
    this.privilegeCard = data?.priList;
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.PRIVILEGE_CHANGE);
  }
}

registerData('RoleData', () => RoleData.Instance);
supplyPlayer({
  roleLevel: () => RoleData.Instance.rolebase.baseLevel,
  privilegeCardLevel: type => RoleData.Instance.GetPrivilegeCardbyType(type)?.curLevel ?? 0,
});

const ofRole = (itemId: number) => RoleData.Instance.resource(itemId);
supplyCurrency({
  [EItemId.coin]: () => RoleData.Instance.rolebase.coin,
  [EItemId.spar]: () => RoleData.Instance.rolebase.spar,
  // Role experience can be gained but not owned.
  [EItemId.exp]: () => 0,
  [EItemId.stamina]: () => RoleData.Instance.stoneNum,
  [EItemId.luckyCoin]: () => RoleData.Instance.roleChest.bossExchangeMoney,
  [EItemId.dust]: ofRole,
  [EItemId.iron]: ofRole,
  [EItemId.fishingcoin]: ofRole,
  [EItemId.fishPondExp]: ofRole,
  [EItemId.heroCoin]: ofRole,
  [EItemId.heroCoinSenior]: ofRole,
  [EItemId.heroDrawTicket]: ofRole,
  [EItemId.fame]: ofRole,
  [EItemId.galacoin]: ofRole,
  [EItemId.seasonCardBattle]: ofRole,
  [EItemId.seasonCardBattleScore]: ofRole,
  [EItemId.seasonCardBattle2]: ofRole,
  [EItemId.seasonTalentBattle]: ofRole,
});
