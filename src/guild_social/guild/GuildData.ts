import { TaskData } from '../../adventure/TaskData';
import { makeData } from '../../core/DataMgr';
import {
  COMMON_MSG,
  DATA_CHANGE,
  EGuildApply,
  type EGuildJob,
  type EGuildSettingJoinVerify,
  EItemId,
  ERewardStatus,
  EShopId,
  GUILD_MSG,
} from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { TimeMgr } from '../../core/TimeMgr';
import { supplyCurrency } from '../../data/counts';
import { UserData } from '../../login/UserData';
import { Refusal } from '../../net/Refusal';
import { request } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { ShopData } from '../../shop/items/ShopData';
import { GameMgr } from '../../ui/GameMgr';
import { supplyRedPoints, type Waiting } from '../../ui/redpoint/checks';
import { type Applicant, GuildCache, type GuildList, type GuildRecord, idOf } from './GuildCache';
import { GuildCFGUtils } from './GuildCFGUtils';
import { isOfficer } from './guildRules';

const { GuildEvent } = serverproto;

/** What a notice about the player's guild leads to, once the guild has been read again. */
const ownGuildEvents: Record<number, GUILD_MSG | undefined> = {
  [GuildEvent.Guild_Event_TitleChange]: GUILD_MSG.ON_GUILD_JOB_CHANGE,
  [GuildEvent.Guild_Event_New_Notice]: GUILD_MSG.ON_GUILD_NOTICE_UPDATE,
  [GuildEvent.Guild_Event_Res_Change]: GUILD_MSG.ON_GUILD_RES_CHANGE,
  [GuildEvent.Guild_Event_Druid_Shop]: GUILD_MSG.ON_GUILD_DRUID_SHOP_UPDATE,
};

/** The same for notices that matter when the player has no guild afterwards. */
const lostGuildEvents: Record<number, GUILD_MSG | undefined> = {
  [GuildEvent.Guild_Event_Disband]: GUILD_MSG.ON_GUILD_DISMISS_SUCCESS,
  [GuildEvent.Guild_Event_Kick]: GUILD_MSG.ON_GUILD_KICKED_SELF,
};

function raise(event: GUILD_MSG | undefined): void {
  if (event) EventMgr.Instance.GameEvent.Dispatch(event);
}

function changed(kind: DATA_CHANGE): void {
  EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, kind);
}

/**
 * The guild's requests and notices. The client never edits the player's guild: after every change it reads all of it
 * again, and only then settles the request and raises its event. Requests reject with a `Refusal`.
 */
export class GuildData extends GuildCache {
  /** The player's guild has been asked for since the login. */
  private fetched = false;

  override init(): void {
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_GUILD_EVENT_NTF, this.onGuildEvent, this);
    NetEvent.Register(CMD.SC_SELF_GUILD_INFO_NTF, this.onRoleGuild, this);
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
  }

  override clear(): void {
    super.clear();
    this.fetched = false;
  }

  // Reading

  /**
   * Reads the player's guild and tells whether there is one. Never rejects: an error code means that the player has no
   * guild, and without a reply the former record stays.
   */
  async requestSelfGuildInfo(): Promise<boolean> {
    this.fetched = true;
    const before = this.__selfGuildId__;
    try {
      const reply = await request('GET_SELF_GUILD_INFO');
      const { guildInfo, member, roleGuild, activePoint, druidShop: druidShopData } = reply;
      this.own = guildInfo
        ? { guildInfo, member, memberCount: member.length, roleGuild, activePoint: Number(activePoint), druidShopData }
        : undefined;
      this.applied.clear();
    } catch (error) {
      if (!(error instanceof Refusal && error.code)) return false;
      this.own = undefined;
    }
    if (before && before !== this.__selfGuildId__) this.setApplicants(undefined);
    if (before || this.own) changed(DATA_CHANGE.GUILD_DATA);
    return Boolean(this.own);
  }

  /** Adds a page of the ranking to the cache. */
  async requestGuildList(page = 1): Promise<void> {
    const reply = await request('GUILD_LIST', { page });
    const list = this.cachedList();
    list.total = reply.total;
    list.selfGuildRank = reply.selfGuild?.guildBase?.rank ?? 0;
    for (const { guildInfo, memCount, isApply } of reply.data) {
      if (!guildInfo) continue;
      const id = idOf(guildInfo);
      list.guilds.set(id, { guildInfo, memberCount: memCount });
      this.applied.set(id, isApply);
      if (this.isSelfGuildId(id)) list.selfGuildRank = guildInfo.guildBase?.rank ?? 0;
    }
  }

  /** Looks a guild up by its number as the player typed it. */
  async requestGuildSearch(guildId: string): Promise<GuildRecord | undefined> {
    // Anything else does not fit the message's 64-bit field.
    if (!/^\d{1,18}$/.test(guildId)) throw new Refusal(serverproto.ErrorCode.ERROR_GUILD_NOT_FOUND);
    const { data } = await request('SEARCH_GUILD', { guildId });
    if (!data?.guildInfo) return undefined;
    this.applied.set(idOf(data.guildInfo), data.isApply);
    return { guildInfo: data.guildInfo, memberCount: data.memCount };
  }

  /** Caches a guild with its members. */
  async requestGuildInfo(guildId: string): Promise<void> {
    const { guildInfo, member: bases } = await request('GUILD_INFO', { guildId });
    const member = bases.map(base => new serverproto.GuildMember({ base }));
    if (guildInfo) this.cachedList().guilds.set(guildId, { guildInfo, member, memberCount: member.length });
  }

  async requestGuildApplyList(): Promise<void> {
    this.setApplicants((await request('GUILD_APPLY_LIST')).apply);
  }

  /** Newest first. */
  async requestGuildLogList(): Promise<serverproto.GuildLog[]> {
    return (await request('GUILD_LOG_INFO')).log;
  }

  // Joining and leaving

  async requestGuildCreate(
    guildName: string,
    banner: number,
    slogan: string,
    joinType: EGuildSettingJoinVerify,
    joinLevel: number,
  ): Promise<void> {
    await request('CREATE_GUILD', { guildName, banner, slogan, joinType, joinLevel });
    if (await this.requestSelfGuildInfo()) raise(GUILD_MSG.ON_GUILD_CREATE_SUCCESS);
  }

  /** Without an id, the server picks a guild that takes the player at once. */
  async requestGuildJoinApply(guildId?: string): Promise<void> {
    await request('GUILD_APPLY', { guildId: guildId ?? 0 });
    if (guildId) this.applied.set(guildId, true);
    if (await this.requestSelfGuildInfo()) raise(GUILD_MSG.ON_GUILD_APPLY_SUCCESS);
  }

  async requestGuildQuit(): Promise<void> {
    await request('QUIT_GUILD');
    await this.readAgain(GUILD_MSG.ON_GUILD_QUIT_SUCCESS);
  }

  async requestGuildDismiss(): Promise<void> {
    await request('DISBAND_GUILD');
    await this.readAgain(GUILD_MSG.ON_GUILD_DISMISS_SUCCESS);
  }

  // Managing

  async requestGuildApplyHandle(allRefused: boolean, handleType?: EGuildApply, applyId?: string): Promise<void> {
    await request('GUILD_APPLY_HANDLE', { allRefused, handleType, applyId });
    if (allRefused) this.setApplicants([]);
    else if (handleType === EGuildApply.AGREE) await this.readAgain();
  }

  async requestGuildRename(guildName: string): Promise<void> {
    await request('GUILD_RENAME', { guildName });
    await this.readAgain(GUILD_MSG.ON_GUILD_RENAME_SUCCESS);
  }

  async requestGuildNoticeUpdate(guildNotice: string): Promise<void> {
    await request('GUILD_RE_NOTICE', { guildNotice });
    await this.readAgain(GUILD_MSG.ON_GUILD_NOTICE_UPDATE);
  }

  async requestGuildInfoSet(
    guildId: string,
    joinLevel: number,
    joinType: EGuildSettingJoinVerify,
    slogan: string,
  ): Promise<void> {
    await request('SET_GUILD_INFO', { guildId, joinLevel, joinType, slogan });
    await this.readAgain();
  }

  async requestGuildMemberKickOut(uid: string): Promise<void> {
    await request('KICK_GUILD_MEMBER', { uid, preUid: 0 });
    await this.readAgain();
  }

  async requestGuildMemberJobChange(uid: string, title: EGuildJob): Promise<void> {
    await request('GUILD_CHANGE_TITLE', { uid, title });
    await this.readAgain();
  }

  // Rewards

  /** Claims every activity box that is due. */
  async requestGuildActiveRewards(): Promise<void> {
    const { rewardList } = await request('GUILD_ACTIVE_REWARD');
    if (rewardList.length) GameMgr.Instance.showReward(rewardList);
    await this.readAgain();
  }

  /** The new price comes with the guild's event, which the one who cut gets as well. */
  async requestDruidShopBargain(): Promise<void> {
    await request('GUILD_DRUID_SHOP_CUT');
  }

  async requestDruidShopBuy(): Promise<void> {
    const { rewardList } = await request('GUILD_DRUID_SHOP_BUY');
    GameMgr.Instance.showBought(rewardList);
  }

  // Red points

  rdpCheckGuildEntrace(): Waiting {
    if (!this.own) return false;
    return (
      ShopData.Instance.rdpCheckShop(EShopId.guild) ||
      this.rdpCheckTask() ||
      this.rdpCheckDruidShop() ||
      (this.rdpCheckApplyList() && 'hint')
    );
  }

  rdpCheckApplyList(): boolean {
    return isOfficer(this.getSelfGuildJob()) && Boolean(this.applicants?.length);
  }

  rdpCheckTask(): boolean {
    if (!this.own) return false;
    const boxIsDue = ({ Id }: { Id: number }) => this.getGuildActiveRewardStatus(Id) === ERewardStatus.CAN_RECIEVE;
    return (
      GuildCFGUtils.getCFGGuildActive().some(boxIsDue) ||
      GuildCFGUtils.getCFGGuildTaskIdList().some(({ taskId }) =>
        TaskData.Instance.getTaskStateRewardEnable(taskId, serverproto.TaskType.Guild),
      )
    );
  }

  rdpCheckDruidShop(): boolean {
    const endTime = this.getGuildDruidShopEndTime();
    if (!endTime || endTime < TimeMgr.Instance.serverTime) return false;
    return !this.getGuildDruidShopCutLogByUid(UserData.Instance.id);
  }

  // Notices

  private async onGuildEvent({ guildId, event }: serverproto.SCGuildEventNtf): Promise<void> {
    if (event === GuildEvent.Guild_Event_No) return;
    if (event === GuildEvent.Guild_Event_New_Apply) {
      return this.requestGuildApplyList().catch(error => logger.warn('The applications were not fetched', error));
    }
    await this.requestSelfGuildInfo();
    if (event === GuildEvent.Guild_Event_Join) raise(GUILD_MSG.ON_GUILD_APPLY_SUCCESS);
    else if (!this.own) raise(lostGuildEvents[event]);
    else if (this.isSelfGuildId(String(guildId))) raise(ownGuildEvents[event]);
  }

  private onRoleGuild({ roleGuild }: serverproto.SCSelfGuildInfoNtf): void {
    if (!this.own) return;
    const coins = this.getGuildCoin();
    this.own.roleGuild = roleGuild;
    // Counters and prices follow all of the role's currencies by this change.
    if (coins !== this.getGuildCoin()) changed(DATA_CHANGE.ROLE);
  }

  /** The role comes again after a lost connection, which may have taken notices and replies with it. */
  private async onStartup(): Promise<void> {
    if (!this.fetched) return;
    const hadGuild = Boolean(this.own);
    await this.requestSelfGuildInfo();
    if (hadGuild === Boolean(this.own)) return;
    raise(hadGuild ? GUILD_MSG.ON_GUILD_QUIT_SUCCESS : GUILD_MSG.ON_GUILD_APPLY_SUCCESS);
  }

  private async readAgain(event?: GUILD_MSG): Promise<void> {
    await this.requestSelfGuildInfo();
    raise(event);
  }

  private cachedList(): GuildList {
    this.list ??= { guilds: new Map(), selfGuildRank: 0 };
    return this.list;
  }

  private setApplicants(applicants: Applicant[] | undefined): void {
    this.applicants = applicants;
    changed(DATA_CHANGE.GUILD_APPLYLIST);
  }
}

export const G_GuildData = makeData('GuildData', GuildData);

supplyRedPoints({
  GUILD_ENTRACE: () => G_GuildData.rdpCheckGuildEntrace(),
  GUILD_APPLYLIST: () => G_GuildData.rdpCheckApplyList(),
  GUILD_TASK: () => G_GuildData.rdpCheckTask(),
  GUILD_DRUID_SHOP: () => G_GuildData.rdpCheckDruidShop(),
});
supplyCurrency({ [EItemId.guildCoin]: () => G_GuildData.getGuildCoin() });
