import { DAY_SECONDS, HOUR_SECONDS } from '../../core/common/durations';
import { EGuildJob, ERewardStatus } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { SingleBase } from '../../core/SingleFactory';
import { RoleData } from '../../hero/RoleData';
import { UserData } from '../../login/UserData';
import { serverproto } from '../../net/schema';
import { GuildCFGUtils } from './GuildCFGUtils';
import { correctedName, correctedNotice, MAX_VICE_LEADERS, NOTICE_LIMIT } from './guildRules';

/** A guild's id as decimal text. Without one, every query gives its default. */
export type GuildId = string | undefined;

export type Member = serverproto.GuildMember;
export type Applicant = serverproto.PlayerBriefInfo;

/** What is known of a guild. Lists bring no members. */
export interface GuildRecord {
  guildInfo: serverproto.GuildInfo;
  memberCount: number;
  member?: Member[];
}

export interface OwnGuildRecord extends GuildRecord {
  member: Member[];
  roleGuild?: serverproto.RoleGuild | null;
  activePoint: number;
  druidShopData?: serverproto.GuildDruidShop | null;
}

export interface GuildList {
  /** Guilds in the whole ranking; unknown before the first page. */
  total?: number;
  guilds: Map<string, GuildRecord>;
  selfGuildRank: number;
}

/** Units of the time since a logout, largest first. */
const timeUnits = [
  [DAY_SECONDS, 'txt_day'],
  [HOUR_SECONDS, 'txt_hour'],
  [60, 'txt_minute'],
  [1, 'txt_second'],
] as const;
const LONGEST_ABSENCE = 7 * DAY_SECONDS;

export const idOf = (info: serverproto.GuildInfo): string => String(info.guildBase?.guildId ?? '');
export const uidOf = (member: Member): string => String(member.base?.uid ?? '');

/** What the server last told about guilds, and the queries on it. `GuildData` fills it. */
export abstract class GuildCache extends SingleBase {
  readonly __viceLeaderMaxCount__ = MAX_VICE_LEADERS;
  readonly __announceNoticeStringLenLimit__ = NOTICE_LIMIT;

  /** Nothing while the player has no guild. */
  own: OwnGuildRecord | undefined;
  list: GuildList | undefined;
  /** Pending applications to the player's guild. */
  applicants: Applicant[] | undefined;
  /** By guild id: the player has applied there. */
  protected readonly applied = new Map<string, boolean>();

  override clear(): void {
    this.own = undefined;
    this.clearGuildListData();
  }

  clearGuildListData(): void {
    this.list = undefined;
    this.applicants = undefined;
    this.applied.clear();
  }

  get __selfGuildId__(): GuildId {
    return this.own && idOf(this.own.guildInfo);
  }

  isSelfGuildId(id: GuildId): boolean {
    return Boolean(id) && id === this.__selfGuildId__;
  }

  // Any guild

  getGuildData(id: GuildId): GuildRecord | undefined {
    if (!id) return undefined;
    return this.isSelfGuildId(id) ? this.own : this.list?.guilds.get(id);
  }

  getGuildName(id: GuildId): string {
    return this.baseOf(id)?.guildName ?? '';
  }

  getGuildLevel(id: GuildId): number {
    return this.baseOf(id)?.guildLevel ?? 0;
  }

  getGuildBanner(id: GuildId): number {
    return this.baseOf(id)?.banner || 1;
  }

  getGuildLeader(id: GuildId): string {
    return this.baseOf(id)?.preName ?? '';
  }

  getGuildFightPower(id: GuildId): number {
    return Number(this.baseOf(id)?.fightingPower ?? 0);
  }

  getGuildRank(id: GuildId): number {
    return (this.isSelfGuildId(id) ? this.list?.selfGuildRank : this.baseOf(id)?.rank) ?? 0;
  }

  getGuildAnnounce(id: GuildId): string {
    return this.getGuildData(id)?.guildInfo.slogan ?? '';
  }

  getGuildNotice(id: GuildId): string {
    return this.getGuildData(id)?.guildInfo.notice || i18nLanguage('Guild_DefalutNotice');
  }

  getGuildJoinLevel(id: GuildId): number {
    return this.getGuildData(id)?.guildInfo.joinLevel ?? 0;
  }

  getGuildJoinType(id: GuildId): number {
    return this.getGuildData(id)?.guildInfo.joinType ?? 0;
  }

  getGuildMemberCount(id: GuildId): { num: number; limit: number } {
    return {
      num: this.getGuildData(id)?.memberCount ?? 0,
      limit: GuildCFGUtils.getCFGGuildMemberLimit(this.getGuildLevel(id)),
    };
  }

  /** The leader, the vice leaders, then the members, each in the server's order. */
  getGuildMemberList(id: GuildId): Member[] {
    return this.getGuildData(id)?.member?.sort((a, b) => (b.base?.title ?? 0) - (a.base?.title ?? 0)) ?? [];
  }

  getGuildMember(id: GuildId, uid: string | undefined): Member | undefined {
    const member = this.getGuildData(id)?.member?.find(one => uidOf(one) === uid);
    if (member?.base)
      member.base.playerInfo ??= new serverproto.PlayerBriefInfo({ fashionId: RoleData.Instance.rolebase.fashionId });
    return member;
  }

  getGuildViceLeaderCount(id: GuildId): number {
    const vices = this.getGuildMemberList(id).filter(({ base }) => base?.title === EGuildJob.VICE_LEADER);
    return Math.min(vices.length, MAX_VICE_LEADERS);
  }

  // The list

  /** The cached guilds by rank. Of two with the same rank, the later one keeps the place. */
  getGuildListData(): { guildId: string }[] {
    if (!this.list?.total) return [];
    const byRank = new Map<number, string>();
    for (const [id, { guildInfo }] of this.list.guilds) byRank.set(guildInfo.guildBase?.rank ?? 0, id);
    return [...byRank].sort(([a], [b]) => a - b).map(([, guildId]) => ({ guildId }));
  }

  getGuildListTotal(): number | undefined {
    return this.list?.total;
  }

  isGuildApplied(id: string): boolean {
    return this.applied.get(id) ?? false;
  }

  // The player's guild

  getSelfGuildJob(id = this.__selfGuildId__, uid = UserData.Instance.id): EGuildJob | undefined {
    return this.getGuildMember(id, uid)?.base?.title;
  }

  getSelfGuildExp(): { exp: number; need: number } {
    const base = this.own?.guildInfo.guildBase;
    return { exp: Number(base?.guildExp ?? 0), need: GuildCFGUtils.getCFGGuildLevelUpExp(base?.guildLevel ?? 0) };
  }

  getApplyList(): Applicant[] | undefined {
    return this.applicants;
  }

  getGuildCoin(): number {
    return Number(this.own?.roleGuild?.guildMoney ?? 0);
  }

  getGuildActivePoint(): number {
    return this.own?.activePoint ?? 0;
  }

  getGuildActiveRewardLevel(): number {
    return this.own?.roleGuild?.guildActive?.rewardLevel ?? 0;
  }

  getGuildActiveRewardStatus(boxId: number): ERewardStatus | undefined {
    const box = GuildCFGUtils.getCFGGuildActiveById(boxId);
    if (!box) return undefined;
    if (box.Id <= this.getGuildActiveRewardLevel()) return ERewardStatus.RECIEVED;
    return this.getGuildActivePoint() >= box.GuildActive ? ERewardStatus.CAN_RECIEVE : ERewardStatus.NONE;
  }

  // The bargain shop

  getGuildDruidShopData(): serverproto.GuildDruidShop | undefined {
    return this.own?.druidShopData ?? undefined;
  }

  /** Server milliseconds. */
  getGuildDruidShopEndTime(): number | undefined {
    const shop = this.getGuildDruidShopData();
    return shop && Number(shop.endTime);
  }

  getGuildDruidShopGoodsId(): number | undefined {
    return this.getGuildDruidShopData()?.goodsId;
  }

  getGuildDruidShopNowPrice(): number | undefined {
    return this.getGuildDruidShopData()?.price;
  }

  getGuildDruidShopCutLog(): serverproto.GuildDruidShopCutLog[] | undefined {
    return this.getGuildDruidShopData()?.cutLog;
  }

  /** How many members have cut, and how much they took off together. */
  getGuildDruidShopCutCount(): { memberNum: number; cutCount: number } {
    const cuts = this.getGuildDruidShopCutLog()?.filter(({ cutPrice }) => cutPrice) ?? [];
    return { memberNum: cuts.length, cutCount: cuts.reduce((sum, { cutPrice }) => sum + cutPrice, 0) };
  }

  getGuildDruidShopCutLogByUid(uid: string | undefined): serverproto.GuildDruidShopCutLog | undefined {
    return this.getGuildDruidShopCutLog()?.find(cut => String(cut.uid) === uid);
  }

  // Texts

  /** Takes the seconds since the last logout, or 0 for a member who is online. */
  convertGuildMemberOfflineTime(seconds: number): string {
    const away = Math.min(Math.floor(seconds), LONGEST_ABSENCE);
    const unit = timeUnits.find(([length]) => away >= length);
    const text = (key: string) => i18nLanguage(key);
    return unit ? `${Math.floor(away / unit[0])}${text(unit[1])}${text('txt_qian')}` : text('txt_online');
  }

  checkGuildNameValid = correctedName;
  checkGuildAnnounceNoticeValid = correctedNotice;

  private baseOf(id: GuildId): serverproto.GuildBase | null | undefined {
    return this.getGuildData(id)?.guildInfo.guildBase;
  }
}
