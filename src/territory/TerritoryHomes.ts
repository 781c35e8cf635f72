import { App } from '../core/App';
import { isSameDay } from '../core/common/dates';
import { ELocalStorage } from '../core/ELocalStorage';
import { EGlobalId, EUnlockId, HOME_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { LocalStorage } from '../core/LocalStorage';
import { logger } from '../core/Logger';
import { TableHelper } from '../core/TableHelper';
import { player } from '../data/player';
import { Refusal } from '../net/Refusal';
import { request } from '../net/request';
import { CMD, serverproto } from '../net/schema';
import { WS } from '../net/WS';
import type { Waiting } from '../ui/redpoint/checks';
import {
  efficiency,
  type FatigueStep,
  OWNER,
  positionAt,
  pullSeconds,
  type RefreshStyle,
  raisedSteps,
  refreshPrice,
  VISITOR,
  workerPrice,
} from './raceRules';
import { type HomeId, type HomeInfo, type HomeRes, idText, isSomebody, now, raceOf, sameId } from './records';

const GOLDMINE_TIERS = [1, 2, 3] as const;

/** Seconds after which a watch is renewed, and after which notices may have been missed. */
const WATCH_INTERVAL = 5;
const WATCH_GAP = 10;

const globalRow = (id: number) => TableHelper.getTableRow('GlobalCfg', id)!;

/** The records of the territory with their requests, notices and queries. `TerritoryData` adds automatic gathering. */
export class TerritoryHomes {
  roleHome = new serverproto.RoleHome();
  /** The player's own home. Its `homeId` is 0 until it has been fetched. */
  homeInfo: HomeInfo = new serverproto.SCRoleHomeInfoAck();
  /** The home on screen; the same object as `homeInfo` while that is the player's own. */
  nowHomeInfo: HomeInfo | undefined;
  exploreInfo: serverproto.SCRoleHomeExploreAck | undefined;
  log: serverproto.SCRoleHomeGatherRecordAck | undefined;
  /** True while windows are closed on the way to another home, so that their closing opens nothing. */
  autoClose = false;
  /** Whether a normal refresh asks first. */
  refreshTips = true;
  cornucopiaAdd = 0;
  lvColorCfg: string[] = [];
  maxDay = 0;
  /** Known from the login on, even when the request for the player's own home failed. */
  private ownId: HomeId | undefined;
  private readonly lastWatchTime = new Map<string, number>();

  init(): void {
    this.clear();
    this.cornucopiaAdd = Number(TableHelper.getGlobalValue(EGlobalId.wonCartPoints));
    this.lvColorCfg = String(TableHelper.getGlobalValue(EGlobalId.cartColors)).split(';');
    this.maxDay = Number(TableHelper.getGlobalValue(EGlobalId.maxCardRenewalDays));
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_ROLE_HOME_INFO_NTF, this.onInfo, this);
    NetEvent.Register(CMD.SC_ROLE_HOME_RES_NTF, this.onResources, this);
    NetEvent.Register(CMD.SC_ROLE_HOME_CHANGE_NTF, this.onChange, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.roleHome = new serverproto.RoleHome();
    this.homeInfo = new serverproto.SCRoleHomeInfoAck();
    this.nowHomeInfo = this.exploreInfo = this.log = this.ownId = undefined;
    this.refreshTips = true;
    this.lastWatchTime.clear();
  }

  // Queries

  isMe(id: HomeId): boolean {
    return isSomebody(id) && sameId(id, this.homeInfo.homeId);
  }

  /** Whether the player's workers pull at the cart. */
  pullsAt({ gather }: HomeRes): boolean {
    return gather.some(({ homeId }) => this.isMe(homeId));
  }

  isMyHome(): boolean {
    return !this.nowHomeInfo || sameId(this.nowHomeInfo.homeId, this.homeInfo.homeId);
  }

  unLock(): boolean {
    return player.isFunUnlock(EUnlockId.territory);
  }

  /** The player's own counters; all 0 before the home has been fetched. */
  get base(): serverproto.HomeBase {
    return this.homeInfo.homeBase ?? new serverproto.HomeBase();
  }

  get idlePeonNum(): number {
    return this.base.idleGatherCount;
  }

  get homematerials(): number {
    return this.base.upgradeItem;
  }

  get gatherCountSpace(): { min: number; max: number } {
    return globalRow(EGlobalId.workerCounts).maxGatherSpace;
  }

  /** The price of the next level; nothing at the highest. */
  get levelUpCost() {
    const { level } = this.base;
    return TableHelper.getTableRow('HomeLvCfg', level + 1) && TableHelper.getTableRow('HomeLvCfg', level)?.cost;
  }

  get laborCost() {
    return workerPrice(globalRow(EGlobalId.workerPrices).buyLaborCost, this.base.gatherCount);
  }

  get refreshCost() {
    return refreshPrice(globalRow(EGlobalId.cartRefreshPrices).refreshCost, this.base.resRefresh);
  }

  /** Normal refreshes left today. */
  get refreshNum(): number {
    const perDay = Number(TableHelper.getGlobalValue(EGlobalId.cartRefreshesPerDay)) || 0;
    return this.homeInfo.homeBase ? Math.max(perDay - this.base.resRefresh, 0) : 0;
  }

  canLevelUp(): boolean {
    const cost = this.levelUpCost;
    return cost !== undefined && this.homematerials >= cost.val;
  }

  canBuyLabor(): boolean {
    if (!this.homeInfo.homeBase || this.base.gatherCount >= this.gatherCountSpace.max) return false;
    return player.ownNum(this.laborCost.key) >= this.laborCost.val;
  }

  canGetItem(): boolean {
    return Object.keys(this.base.gatherItem).length > 0;
  }

  /** Whether the next normal refresh is free. */
  canRefresh(): boolean {
    return Boolean(this.homeInfo.homeBase) && !this.refreshCost.val;
  }

  havaResIdle(): boolean {
    return this.nowHomeInfo?.homeRes.some(({ win }) => win < 0) ?? false;
  }

  getGatherRow(id: number) {
    return TableHelper.getTableRow('HomeGatherCfg', id);
  }

  /** The item that a resource brings. */
  getItemId(id: number): number {
    return this.getGatherRow(id)?.item.key ?? 0;
  }

  getLvColor(level: number): string {
    return `#${this.lvColorCfg[Math.min(level, this.lvColorCfg.length) - 1]}`;
  }

  efficiencys(level: number): FatigueStep[] {
    return raisedSteps(
      globalRow(EGlobalId.workerFatigue).gatherCfg,
      TableHelper.getConfig('HomeLvCfg', level)?.GatherTimes ?? 0,
    );
  }

  /** Seconds that this many workers of `home` would need for a cart of the home on screen. */
  getTime(baseTime: number, res: HomeRes, workers: number, home: HomeInfo): number {
    const { level = 0, totalGatherCount = 0 } = home.homeBase ?? {};
    const owns = this.isMyHome();
    return pullSeconds({
      baseTime,
      position: positionAt(raceOf(res), now()),
      side: owns ? OWNER : VISITOR,
      workers,
      opponents: res.gather[owns ? VISITOR : OWNER]?.gatherCount ?? 0,
      speed: efficiency(this.efficiencys(level), totalGatherCount),
      timeOff: TableHelper.getConfig('HomeLvCfg', level)?.TimeOff ?? 0,
    });
  }

  // The gold mine

  getGoldmine(tier: number) {
    return TableHelper.getTableRow('HomeCornucopiaCfg', tier)!;
  }

  get goldminePoint(): number {
    return this.roleHome.point;
  }

  getGoldmineIsActive(tier: number): boolean {
    const bought = this.roleHome.cornucopiaList.some(entry => entry.cornucopiaType === tier && entry.active);
    return bought || !this.getGoldmine(tier).price;
  }

  getGoldmineIsRewarded(tier: number): boolean {
    return this.roleHome.cornucopiaList.some(entry => entry.cornucopiaType === tier && entry.rewarded);
  }

  /** The first tier whose prize can be claimed, or 0. */
  goldmineRewardId(): number {
    const reached = GOLDMINE_TIERS.filter(tier => this.getGoldmine(tier).config.Rate <= this.goldminePoint);
    return reached.find(tier => this.getGoldmineIsActive(tier) && !this.getGoldmineIsRewarded(tier)) ?? 0;
  }

  isGoldminRedClickToday(): boolean {
    return isSameDay(Number(LocalStorage.get(ELocalStorage.goldmineClick)), now());
  }

  goldminRed(): Waiting {
    if (this.goldmineRewardId()) return true;
    if (App.instance.isAudit || this.isGoldminRedClickToday()) return false;
    return GOLDMINE_TIERS.some(tier => !this.getGoldmineIsActive(tier)) && 'hint';
  }

  // Requests: each rejects with a `Refusal` and then stores nothing.

  getOwnInfo(uid: HomeId): Promise<HomeInfo> {
    this.ownId = uid;
    return this.getInfo(uid);
  }

  async getInfo(uid: HomeId): Promise<HomeInfo> {
    if (!isSomebody(uid)) throw new Refusal(serverproto.ErrorCode.ERROR_HOME_NOT_EXIST);
    const home = await request('ROLE_HOME_INFO', { uid: idText(uid) });
    const known = sameId(this.nowHomeInfo?.homeId, home.homeId);
    const own = this.isMe(home.homeId) || !(known || isSomebody(this.homeInfo.homeId));
    if (known) this.nowHomeInfo = home;
    if (own) this.homeInfo = home;
    if (known || own) EventMgr.Instance.GameEvent.Dispatch(HOME_MSG.TERRITORY);
    return home;
  }

  /** Sends workers to a cart; a negative count recalls them. */
  getResStart(target: HomeId, resId: number, gatherCount: number): Promise<serverproto.SCRoleHomeGatherResAck> {
    return request('ROLE_HOME_GATHER_RES', { target: idText(target), resId, gatherCount });
  }

  /** Collects what was gathered. */
  async getRes(): Promise<serverproto.SCRoleHomeGatherItemAck> {
    // A notice that comes meanwhile brings newer counters, which stay as they are.
    const { base } = this;
    const reply = await request('ROLE_HOME_GATHER_ITEM');
    base.gatherItem = {};
    return reply;
  }

  async getResInfo(): Promise<serverproto.SCRoleHomeGatherInfoAck> {
    const reply = await request('ROLE_HOME_GATHER_INFO');
    if (!reply.homeGather) throw new Refusal(serverproto.ErrorCode.ERROR_HOME_NOT_EXIST);
    return reply;
  }

  refreshRes(style: RefreshStyle): Promise<serverproto.SCRoleHomeResRefreshAck> {
    return request('ROLE_HOME_RES_REFRESH', { style });
  }

  /** Keeps the notices of a home coming. Windows call it every second. */
  watch(id: HomeId): void {
    const target = idText(id);
    const since = now() - (this.lastWatchTime.get(target) ?? 0);
    if (since < WATCH_INTERVAL || !isSomebody(id)) return;
    this.lastWatchTime.set(target, now());
    void WS.sendMsg(CMD.CS_ROLE_HOME_WATCH_REQ, new serverproto.CSRoleHomeWatchReq({ target }));
    if (since >= WATCH_GAP) this.fetchAgain(target);
  }

  unWatch(id: HomeId): void {
    const target = idText(id);
    this.lastWatchTime.delete(target);
    void WS.sendMsg(CMD.CS_ROLE_HOME_UN_WATCH_REQ, new serverproto.CSRoleHomeUnWatchReq({ target }));
  }

  levelUp(): Promise<serverproto.SCRoleHomeLevelUpAck> {
    return request('ROLE_HOME_LEVEL_UP');
  }

  buyLabor(): Promise<serverproto.SCRoleHomeBuyGatherAck> {
    return request('ROLE_HOME_BUY_GATHER');
  }

  async explore(): Promise<serverproto.SCRoleHomeExploreAck> {
    this.exploreInfo = await request('ROLE_HOME_EXPLORE');
    return this.exploreInfo;
  }

  async refreshExplore(): Promise<serverproto.SCRoleHomeExploreRefreshAck> {
    const reply = await request('ROLE_HOME_EXPLORE_REFRESH');
    this.exploreInfo = new serverproto.SCRoleHomeExploreAck({ att: reply.att, nearby: reply.nearby });
    return reply;
  }

  async getLog(): Promise<serverproto.SCRoleHomeGatherRecordAck> {
    const reply = await request('ROLE_HOME_GATHER_RECORD');
    reply.data.sort((a, b) => Number(b.time) - Number(a.time));
    this.log = reply;
    return reply;
  }

  getGoldminePrize(cornucopiaId: number): Promise<serverproto.SCRoleHomeCornucopiaRewardAck> {
    return request('ROLE_HOME_CORNUCOPIA_REWARD', { cornucopiaId });
  }

  private fetchAgain(id: HomeId): void {
    this.getInfo(id).catch(error => logger.warn(`Home ${id} was not fetched`, error));
  }

  // Notices

  /** The role comes again after a lost connection, which may have taken notices and watches with it. */
  private onStartup({ roleHome }: serverproto.SCStartupInfoNtf): void {
    this.roleHome = roleHome ?? new serverproto.RoleHome();
    this.lastWatchTime.clear();
    if (this.ownId) this.fetchAgain(this.ownId);
  }

  private onInfo({ homeBase, gatherAction }: serverproto.SCRoleHomeInfoNtf): void {
    Object.assign(this.homeInfo, { homeBase, gatherAction });
    EventMgr.Instance.GameEvent.Dispatch(HOME_MSG.TERRITORY);
  }

  private onResources({ homeId, homeRes }: serverproto.SCRoleHomeResNtf): void {
    const { homeInfo, nowHomeInfo, exploreInfo } = this;
    for (const home of [homeInfo, nowHomeInfo, ...(exploreInfo?.nearby ?? []), ...(exploreInfo?.att ?? [])]) {
      if (home && sameId(home.homeId, homeId)) home.homeRes = homeRes;
    }
    for (const job of homeInfo.gatherAction) {
      if (!sameId(job.homeId, homeId)) continue;
      // A job whose cart is gone leaves with the notice of the workers.
      const alike = homeRes.filter(({ itemId }) => itemId === job.homeRes?.itemId);
      job.homeRes =
        alike.find(({ resId }) => resId === job.homeRes?.resId) ?? alike.find(res => this.pullsAt(res)) ?? job.homeRes;
    }
    if (nowHomeInfo) EventMgr.Instance.GameEvent.Dispatch(HOME_MSG.TERRITORY_RES, idText(nowHomeInfo.homeId));
  }

  private onChange({ level, gatherCount, cornucopiaList, point }: serverproto.SCRoleHomeChangeNtf): void {
    Object.assign(this.base, { level, gatherCount });
    Object.assign(this.roleHome, { cornucopiaList, point });
    EventMgr.Instance.GameEvent.Dispatch(HOME_MSG.TERRITORY);
  }
}
