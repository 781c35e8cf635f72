import { registerData } from '../../core/DataMgr';
import { BRIGADE_MSG, EGlobalId, EUnlockId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import type { RowOf } from '../../core/tables';
import { player } from '../../data/player';
import { RoleData } from '../../hero/RoleData';
import { request } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { supplyRedPoints, type Waiting } from '../../ui/redpoint/checks';
import { feastSeats, type SeatKind } from './feastRules';

/** A level of a partner. The row of level 0 stands for the partner. */
export type PartnerRow = RowOf<'TeamMemberCfg'>;

const { Privilege } = serverproto;

const qualityPictures: Record<number, [background: string, frame: string]> = {
  1: ['UIMain/frame_bg_gray', 'frame/frame_item_gray'],
  2: ['UIMain/frame_bg_green', 'frame/frame_card_green'],
  3: ['UIMain/frame_bg_blue', 'frame/frame_card_blue'],
  4: ['UIMain/frame_bg_purple', 'frame/frame_card_purple'],
  5: ['UIMain/frame_bg_orange', 'frame/frame_card_yellow'],
};

/** The partner team and its feast, as the server last reported them. */
export class PartnerData {
  static readonly Instance = new PartnerData();

  rolePartner: serverproto.RolePartner | undefined;
  /** The rows of level 0 by partner id, in table order. */
  readonly partnerMap = new Map<number, PartnerRow>();
  /** The partners chosen for the next feast, in seat order. */
  chooseList: PartnerRow[] = [];
  /** A feast with free seats starts without a question. */
  ignore_tip_feast = false;

  init(): void {
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_TEAM_CHANGE_NTF, this.onChange, this);
    for (const row of this.getAllTeamMemberCfg()) this.partnerMap.set(row.config.PartnerID, row);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.rolePartner = undefined;
    this.clearChooseList();
  }

  // Tables

  getTeamMemberCfg(partnerId: number, level: number): PartnerRow | null {
    return TableHelper.getTableRow('TeamMemberCfg', [partnerId, level], ['PartnerID', 'Level']) ?? null;
  }

  getAllTeamMemberCfg(): PartnerRow[] {
    return [...TableHelper.getTableRows('TeamMemberCfg', 0, 'Level')];
  }

  /** All levels of a partner, ascending. */
  levelRows(partnerId: number): readonly PartnerRow[] {
    return TableHelper.getTableRows('TeamMemberCfg', partnerId, 'PartnerID');
  }

  getPartnerMaxLv(partnerId: number): number {
    return this.levelRows(partnerId).find(({ config }) => config.Level > 0 && !config.NeedExp)?.config.Level ?? 1;
  }

  /** The next level above a row that has a bonus attribute or a privilege. */
  getExtra(rowId: number): PartnerRow | null {
    const { PartnerID = 0, Level = 0 } = TableHelper.getTableRow('TeamMemberCfg', rowId)?.config ?? {};
    const isNext = ({ config }: PartnerRow) => config.Level > Level && (config.ExtraAttribute || config.ExtraPrivilege);
    return this.levelRows(PartnerID).find(isNext) ?? null;
  }

  /** The next level with a stage reward that the partner of a row has not reached. */
  getExtraReward(rowId: number): PartnerRow | null {
    const partnerId = TableHelper.getTableRow('TeamMemberCfg', rowId)?.config.PartnerID ?? 0;
    const level = this.levelOf(partnerId) || 1;
    return this.levelRows(partnerId).find(({ config }) => config.Level > level && config.ExtraReward) ?? null;
  }

  getExtraAttriTxt(privilegeId: number | string, value: number | string): string {
    return i18nLanguage(`PartnerPrivilege_${privilegeId}`, { 0: value });
  }

  getBgUrl(quality: number | string): string {
    return qualityPictures[Number(quality)]?.[0] ?? 'UIMain/frame_bg_green';
  }

  getBorderUrl(quality: number | string): string {
    return qualityPictures[Number(quality)]?.[1] ?? 'frame/frame_item_gray';
  }

  // Partners

  getPartnerData(partnerId: number): serverproto.PartnerData | undefined {
    return this.rolePartner?.partner[partnerId];
  }

  /** The affection level; 0 while the partner is locked. */
  levelOf(partnerId: number): number {
    return this.getPartnerData(partnerId)?.level ?? 0;
  }

  canUnlock(partnerId: number): boolean {
    return this.hasJobStage(partnerId) && !this.getPartnerData(partnerId);
  }

  isUnlock(partnerId: number): boolean {
    return this.hasJobStage(partnerId) && this.getPartnerData(partnerId) !== undefined;
  }

  getUnlockPartnerNum(): number {
    return this.records.length;
  }

  isPartnerMaxLv(partnerId: number): boolean {
    return this.levelOf(partnerId) >= this.getPartnerMaxLv(partnerId);
  }

  /** The gift items owned would fill the level. */
  canLvUpNext(partnerId: number): boolean {
    if (!this.isUnlock(partnerId)) return false;
    const { level, exp } = this.getPartnerData(partnerId)!;
    const row = this.getTeamMemberCfg(partnerId, level)?.config;
    return row !== undefined && exp + player.ownNum(row.CostItem) >= row.NeedExp && !this.isPartnerMaxLv(partnerId);
  }

  isPartnerHaveStageRewad(partnerId: number): boolean {
    return Boolean(this.getPartnerData(partnerId)?.levelExtra.length);
  }

  /** In place: those who can be invited, then the unlocked ones by level and quality, then the locked ones by id. */
  sortPartnerList(rows: PartnerRow[]): PartnerRow[] {
    const rank = (id: number) => (this.canUnlock(id) ? 2 : Number(this.isUnlock(id)));
    return rows.sort(
      ({ config: a }, { config: b }) =>
        rank(b.PartnerID) - rank(a.PartnerID) ||
        this.levelOf(b.PartnerID) - this.levelOf(a.PartnerID) ||
        (rank(a.PartnerID) ? b.Quality - a.Quality || b.Id - a.Id : a.Id - b.Id),
    );
  }

  // Team

  get teamLevel(): number {
    return this.rolePartner?.teamLevel ?? 0;
  }

  getTotalLv(): number {
    return this.records.reduce((sum, { level }) => sum + level, 0);
  }

  /** The team level that the sum of affection levels allows. */
  getCountTeamLv(): number {
    const total = this.getTotalLv();
    let reached = 0;
    for (const config of TableHelper.getAllConfigs('TeamLvCfg')) {
      if (config.Condition > total) break;
      reached = config.Id;
    }
    return reached;
  }

  isTeamLvUp(): boolean {
    return this.teamLevel < this.getCountTeamLv();
  }

  getFightMaxSpeed(): number {
    return RoleData.Instance.getPrivilegeVal(Privilege.Battle_Accelerate) || 1;
  }

  // Feast

  /** Seconds until the running feast ends; 0 when none runs. */
  get feastLeft(): number {
    const end = this.rolePartner?.feastEnd;
    return end ? Math.max(0, end - TimeMgr.Instance.serverTimeSec) : 0;
  }

  /** The partners of the lineup that the server holds. */
  get feastLineup(): PartnerRow[] {
    return (this.rolePartner?.feastLineup ?? []).flatMap(id => this.partnerMap.get(id) ?? []);
  }

  get seats(): ReturnType<typeof feastSeats> {
    const { rolebase, lifeCard } = RoleData.Instance;
    const host = { level: rolebase.baseLevel, lifeCard, teamLevel: this.teamLevel };
    return feastSeats(String(TableHelper.getGlobalValue(EGlobalId.feastSeatConditions)), host);
  }

  /** Feasts a day. */
  getFeastTickettNum(): number {
    const extra = RoleData.Instance.getPrivilegeVal(Privilege.Partner_Feast_Count) ?? 0;
    return extra + Number(TableHelper.getGlobalValue(EGlobalId.feastsPerDay));
  }

  isUnlockFestPosById(kind: SeatKind): boolean {
    return this.seats.some(seat => seat.kind === kind && seat.open);
  }

  getFeastMaxNum(): number {
    return this.seats.filter(({ open }) => open).length;
  }

  isHaveFeastRewad(): boolean {
    return Boolean(this.rolePartner?.feastEnd && !this.rolePartner.feastStart);
  }

  /** Without partners there is nobody to invite. */
  isHaveFeastNum(): boolean {
    const { feastCount = 0, feastStart, feastEnd } = this.rolePartner ?? {};
    const canBegin = player.isFunUnlock(EUnlockId.partnerFeast) && feastCount > 0 && !feastStart && !feastEnd;
    return canBegin && this.records.length > 0;
  }

  clearChooseList(): void {
    this.chooseList = [];
  }

  // Red points

  isHavePartnerUnlock(): boolean {
    return this.ids.some(id => this.canUnlock(id));
  }

  /** A partner who sits at the running feast keeps the gift until it is over. */
  hasGift(partnerId: number): boolean {
    const eats = this.feastLeft > 0 && this.rolePartner?.feastLineup.includes(partnerId);
    return !eats && Boolean(this.getPartnerData(partnerId)?.giftReward.length);
  }

  isHavePartnerGift(): boolean {
    return this.records.some(({ configId }) => this.hasGift(configId));
  }

  isHavePartnerLvUpNext(): boolean {
    return this.ids.some(id => this.canLvUpNext(id));
  }

  isHaveStageRewad(): boolean {
    return this.ids.some(id => this.isPartnerHaveStageRewad(id));
  }

  isTeamRedPoint(): Waiting {
    if (!player.isFunUnlock(EUnlockId.partners)) return false;
    if (this.isHavePartnerGift() || this.isHaveFeastRewad() || this.isHaveStageRewad()) return true;
    const grows = this.isHavePartnerUnlock() || this.isHavePartnerLvUpNext() || this.isTeamLvUp();
    return (grows || this.isHaveFeastNum()) && 'hint';
  }

  // Requests: each rejects with a `Refusal`, and what it changes arrives in a notice.

  sendPartnerUnlockReq(partnerId: number): Promise<serverproto.SCPartnerUnlockAck> {
    return request('PARTNER_UNLOCK', { partnerId });
  }

  sendPartnerLevelUpReq(partnerId: number, count: number): Promise<serverproto.SCPartnerLevelUpAck> {
    return request('PARTNER_LEVEL_UP', { partnerId, count });
  }

  sendTeamLevelUpReq(): Promise<serverproto.SCTeamLevelUpAck> {
    return request('TEAM_LEVEL_UP');
  }

  sendPartnerGiftRewardReq(partnerId: number): Promise<serverproto.SCPartnerGiftRewardAck> {
    return request('PARTNER_GIFT_REWARD', { partnerId });
  }

  sendPartnerLvExtraRewardReq(partnerId: number): Promise<serverproto.SCPartnerLvExtraRewardAck> {
    return request('PARTNER_LV_EXTRA_REWARD', { partnerId });
  }

  sendTeamFeastLineupReq(partnerId: number[]): Promise<serverproto.SCTeamFeastLineupAck> {
    return request('TEAM_FEAST_LINEUP', { partnerId });
  }

  sendTeamFeastStartReq(): Promise<serverproto.SCTeamFeastStartAck> {
    return request('TEAM_FEAST_START');
  }

  sendTeamFeastRewardReq(): Promise<serverproto.SCTeamFeastRewardAck> {
    return request('TEAM_FEAST_REWARD');
  }

  // Notices

  /** The role comes again after a lost connection, which may have taken a change notice with it. */
  private onStartup({ rolePartner }: serverproto.SCStartupInfoNtf): void {
    const again = this.rolePartner !== undefined;
    this.rolePartner = rolePartner ?? undefined;
    if (again) this.changed();
  }

  private onChange({ data }: serverproto.SCTeamChangeNtf): void {
    this.rolePartner = data ?? undefined;
    this.changed();
  }

  private changed(): void {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Dispatch(BRIGADE_MSG.TEAM_CHANGE);
    if (this.isHavePartnerGift()) GameEvent.Dispatch(BRIGADE_MSG.ON_GIFT_REWARD);
    if (this.isHaveFeastRewad()) GameEvent.Dispatch(BRIGADE_MSG.ON_FEAST_RESULT);
  }

  private get records(): serverproto.PartnerData[] {
    return Object.values(this.rolePartner?.partner ?? {});
  }

  private get ids(): number[] {
    return [...this.partnerMap.keys()];
  }

  private hasJobStage(partnerId: number): boolean {
    const row = this.partnerMap.get(partnerId);
    return row !== undefined && RoleData.Instance.rolebase.jobStage >= row.config.UnlockCondition;
  }
}

registerData('PartnerData', () => PartnerData.Instance);
supplyRedPoints({ TEAMPARTNER: () => PartnerData.Instance.isTeamRedPoint() });
