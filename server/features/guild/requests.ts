import { EGlobalId, EGuildApply, EGuildJob, EGuildSettingJoinVerify } from '../../../src/core/Enums';
import { ForbiddenWordUtil } from '../../../src/data/words/ForbiddenWordUtil';
import {
  correctedName,
  displayLength,
  GUILDS_PER_PAGE,
  GuildLogType,
  MAX_VICE_LEADERS,
  NOTICE_LIMIT,
} from '../../../src/guild_social/guild/guildRules';
import { CMD, serverproto } from '../../../src/net/schema';
import { pick } from '../../game/chance';
import { alwaysOpen, type Request, refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { amounts, pay } from '../items';
import { soundsOfficial } from '../names';
import { players } from '../players';
import { roleGuild } from './activity';
import { offerFor } from './bargain';
import { apply, awaitResidentLeader, checkFreeToJoin, join, leave, turnAway } from './membership';
import {
  freeSeats,
  type Guild,
  type GuildMember,
  guildById,
  guildLogs,
  guildOf,
  guildRecords,
  jobOf,
  newGuild,
  ownGuild,
  standings,
  tellMembers,
  todayOf,
  writeLog,
} from './records';
import { attractResidents } from './residents';
import { guildInfo, memberBase, memberRecord, rankedGuilds } from './views';

const { ErrorCode, GuildEvent } = serverproto;
const { LEADER, VICE_LEADER, MEMBER } = EGuildJob;

const titleLogs: Record<number, GuildLogType | undefined> = {
  [MEMBER]: GuildLogType.madeMember,
  [VICE_LEADER]: GuildLogType.madeViceLeader,
  [LEADER]: GuildLogType.madeLeader,
};

function checkedName(turn: Turn, name: string): string {
  if (correctedName(name) !== undefined) refuse(ErrorCode.ERROR_GUILD_NAME_LEN);
  if (soundsOfficial(name) || ForbiddenWordUtil.findWords(name)) refuse(ErrorCode.ERROR_GUILD_NAME_SENSITIVE);
  if (guildRecords.list(turn).some(guild => guild.name === name)) refuse(ErrorCode.ERROR_GUILD_NAME_EXIST);
  return name;
}

/** A notice or a declaration. */
function checkedText(written: string): string {
  const text = written.trim();
  if (!text) refuse(ErrorCode.ERROR_GUILD_ARGS_INVALIDATE);
  if (displayLength(text) > NOTICE_LIMIT) refuse(ErrorCode.ERROR_GUILD_NOTICE_LEN);
  if (ForbiddenWordUtil.findWords(text)) refuse(ErrorCode.ERROR_GUILD_NAME_SENSITIVE);
  return text;
}

type Settings = Pick<Guild, 'joinType' | 'joinLevel' | 'slogan'>;

function checkedSettings({ game }: Turn, { joinType, joinLevel, slogan }: Settings): Settings {
  const isLevel = joinLevel >= 1 && joinLevel <= game.tables.rows('RoleLvCfg').length;
  if (!isLevel || !(joinType in EGuildSettingJoinVerify)) refuse(ErrorCode.ERROR_GUILD_ARGS_INVALIDATE);
  return { joinType, joinLevel, slogan: checkedText(slogan) };
}

/** A guild of the sender's zone. */
function named(turn: Turn, id: unknown): Guild {
  return guildRecords.read(turn, String(id)) ?? refuse(ErrorCode.ERROR_GUILD_NOT_FOUND);
}

function memberOf(guild: Guild, uid: unknown): GuildMember {
  return guild.members.find(member => member.uid === String(uid)) ?? refuse(ErrorCode.ERROR_GUILD_NOT_FOUND_MEMBER);
}

function listEntry(turn: Turn, guild: Guild, rank?: number) {
  const isApply = guild.applicants.includes(turn.role.id);
  return { guildInfo: guildInfo(turn, guild, rank), memCount: guild.members.length, isApply };
}

/** Never the one that the sender has just left. */
function anyOpenGuild(turn: Turn): Guild {
  const level = players.level(turn, turn.role.id);
  const former = standings.read(turn, turn.role.id)?.formerGuild;
  const suits = (guild: Guild) =>
    guild.id !== former &&
    guild.joinType === EGuildSettingJoinVerify.NONE &&
    guild.joinLevel <= level &&
    freeSeats(turn, guild) > 0;
  return pick(turn.game.random, guildRecords.list(turn).filter(suits)) ?? refuse(ErrorCode.ERROR_GUILD_NOT_EXIST);
}

export const readRequests: Request[] = [
  alwaysOpen(
    request(CMD.CS_GET_SELF_GUILD_INFO_REQ, CMD.SC_GET_SELF_GUILD_INFO_ACK, turn => {
      const guild = ownGuild(turn);
      return {
        guildInfo: { ...guildInfo(turn, guild), notice: guild.notice },
        member: guild.members.map(member => memberRecord(turn, member)),
        roleGuild: roleGuild(turn),
        activePoint: todayOf(turn, guild).points,
        druidShop: offerFor(turn, guild),
      };
    }),
  ),

  request(CMD.CS_GUILD_LIST_REQ, CMD.SC_GUILD_LIST_ACK, (turn, { page }) => {
    if (page < 1) refuse(ErrorCode.ERROR_GUILD_ARGS_INVALIDATE);
    const ranked = rankedGuilds(turn);
    const skipped = (page - 1) * GUILDS_PER_PAGE;
    const own = guildOf(turn, turn.role.id);
    return {
      total: ranked.length,
      data: ranked.slice(skipped, skipped + GUILDS_PER_PAGE).map((guild, i) => listEntry(turn, guild, skipped + i + 1)),
      selfGuild: own && guildInfo(turn, own, ranked.indexOf(own) + 1),
    };
  }),

  request(CMD.CS_SEARCH_GUILD_REQ, CMD.SC_SEARCH_GUILD_ACK, (turn, { guildId }) => ({
    data: listEntry(turn, named(turn, guildId)),
  })),

  request(CMD.CS_GUILD_INFO_REQ, CMD.SC_GUILD_INFO_ACK, (turn, { guildId }) => {
    const guild = guildById(turn, String(guildId)) ?? refuse(ErrorCode.ERROR_GUILD_NOT_FOUND);
    return { guildInfo: guildInfo(turn, guild), member: guild.members.map(member => memberBase(turn, member)) };
  }),

  request(CMD.CS_GUILD_APPLY_LIST_REQ, CMD.SC_GUILD_APPLY_LIST_ACK, turn => ({
    apply: ownGuild(turn, VICE_LEADER).applicants.map(uid => players.brief(turn, uid)),
  })),

  request(CMD.CS_GUILD_LOG_INFO_REQ, CMD.SC_GUILD_LOG_INFO_ACK, turn => ({
    log: guildLogs.edit(turn, ownGuild(turn).id).lines,
  })),
];

export const membershipRequests: Request[] = [
  request(CMD.CS_CREATE_GUILD_REQ, CMD.SC_CREATE_GUILD_ACK, (turn, wish) => {
    const { role, game } = turn;
    checkFreeToJoin(turn, role.id);
    const { Id: banner } =
      game.tables.row('GuildFlagCfg', wish.banner) ?? refuse(ErrorCode.ERROR_GUILD_ARGS_INVALIDATE);
    const guild = newGuild(turn, { name: checkedName(turn, wish.guildName), banner, ...checkedSettings(turn, wish) });
    pay(turn, amounts(game.tables.global(EGlobalId.guildCreationPrice)), ErrorCode.ERROR_GUILD_BUILD_ITEM_NOT_ENOUGH);
    join(turn, guild, role.id, LEADER, role.id);
    attractResidents(turn, guild);
    return undefined;
  }),

  request(CMD.CS_GUILD_APPLY_REQ, CMD.SC_GUILD_APPLY_ACK, (turn, { guildId }) => {
    apply(turn, Number(guildId) ? named(turn, guildId) : anyOpenGuild(turn), turn.role.id);
    return undefined;
  }),

  request(CMD.CS_GUILD_APPLY_HANDLE_REQ, CMD.SC_GUILD_APPLY_HANDLE_ACK, (turn, { applyId, handleType, allRefused }) => {
    const guild = ownGuild(turn, VICE_LEADER);
    const uid = String(applyId);
    if (allRefused) {
      if (!guild.applicants.length) refuse(ErrorCode.ERROR_GUILD_APPLYLIST_EMPTY);
      for (const applicant of guild.applicants) turnAway(turn, guild, applicant);
    } else if (!guild.applicants.includes(uid)) {
      refuse(guildOf(turn, uid) ? ErrorCode.ERROR_GUILD_IN_GUILD : ErrorCode.ERROR_GUILD_APPLYLIST_NOT_FOUND);
    } else if (handleType === EGuildApply.AGREE) {
      join(turn, guild, uid, MEMBER, turn.role.id);
      return undefined;
    } else if (handleType === EGuildApply.DECLINE) {
      turnAway(turn, guild, uid);
    } else {
      refuse(ErrorCode.ERROR_GUILD_ARGS_INVALIDATE);
    }
    tellMembers(turn, guild, GuildEvent.Guild_Event_New_Apply, turn.role.id);
    return undefined;
  }),

  request(CMD.CS_QUIT_GUILD_REQ, CMD.SC_QUIT_GUILD_ACK, turn => {
    const guild = ownGuild(turn);
    if (jobOf(guild, turn.role.id) === LEADER) refuse(ErrorCode.ERROR_GUILD_PRESIDENT_CANT_LEAVE);
    leave(turn, guild, turn.role.id, true);
    writeLog(turn, guild, GuildLogType.left, turn.role.id);
    tellMembers(turn, guild, GuildEvent.Guild_Event_Quit);
    return undefined;
  }),

  request(CMD.CS_KICK_GUILD_MEMBER_REQ, CMD.SC_KICK_GUILD_MEMBER_ACK, (turn, wish) => {
    const guild = ownGuild(turn, VICE_LEADER);
    const { uid, title } = memberOf(guild, wish.uid);
    if (title === LEADER) refuse(ErrorCode.ERROR_GUILD_PRESIDENT_KICK);
    if (title >= jobOf(guild, turn.role.id)!) refuse(ErrorCode.ERROR_GUILD_NO_AUTHORITY);
    tellMembers(turn, guild, GuildEvent.Guild_Event_Kick, turn.role.id);
    leave(turn, guild, uid, false);
    turnAway(turn, guild, uid);
    writeLog(turn, guild, GuildLogType.kicked, uid, turn.role.id);
    return undefined;
  }),

  request(CMD.CS_DISBAND_GUILD_REQ, CMD.SC_DISBAND_GUILD_ACK, turn => {
    const guild = ownGuild(turn, LEADER);
    tellMembers(turn, guild, GuildEvent.Guild_Event_Disband, turn.role.id);
    for (const { uid } of guild.members) leave(turn, guild, uid, uid === turn.role.id);
    guildRecords.remove(turn, guild.id);
    guildLogs.remove(turn, guild.id);
    return undefined;
  }),
];

export const managementRequests: Request[] = [
  request(CMD.CS_GUILD_CHANGE_TITLE_REQ, CMD.SC_GUILD_CHANGE_TITLE_ACK, (turn, { uid, title }) => {
    const guild = ownGuild(turn, LEADER);
    const member = memberOf(guild, uid);
    const logType = titleLogs[title];
    if (!logType || member.title === LEADER || member.title === title) refuse(ErrorCode.ERROR_GUILD_ARGS_INVALIDATE);
    if (title === VICE_LEADER && guild.members.filter(one => one.title === title).length >= MAX_VICE_LEADERS) {
      refuse(ErrorCode.ERROR_GUILD_VICE_PRESIDENT_MAX);
    }
    if (title === LEADER) memberOf(guild, turn.role.id).title = MEMBER;
    member.title = title;
    writeLog(turn, guild, logType, turn.role.id, member.uid);
    tellMembers(turn, guild, GuildEvent.Guild_Event_TitleChange, turn.role.id);
    awaitResidentLeader(turn, guild);
    return undefined;
  }),

  request(CMD.CS_GUILD_RENAME_REQ, CMD.SC_GUILD_RENAME_ACK, (turn, { guildName }) => {
    const guild = ownGuild(turn, LEADER);
    guild.name = checkedName(turn, guildName);
    pay(turn, amounts(turn.game.tables.global(EGlobalId.guildRenamePrice)));
    // A new name has no event of its own.
    tellMembers(turn, guild, GuildEvent.Guild_Event_New_Notice, turn.role.id);
    return undefined;
  }),

  request(CMD.CS_GUILD_RE_NOTICE_REQ, CMD.SC_GUILD_RE_NOTICE_ACK, (turn, { guildNotice }) => {
    const guild = ownGuild(turn, VICE_LEADER);
    guild.notice = checkedText(guildNotice);
    tellMembers(turn, guild, GuildEvent.Guild_Event_New_Notice, turn.role.id);
    return undefined;
  }),

  request(CMD.CS_SET_GUILD_INFO_REQ, CMD.SC_SET_GUILD_INFO_ACK, (turn, wish) => {
    const guild = ownGuild(turn, VICE_LEADER);
    if (String(wish.guildId) !== guild.id) refuse(ErrorCode.ERROR_GUILD_NO_AUTHORITY);
    Object.assign(guild, checkedSettings(turn, wish));
    tellMembers(turn, guild, GuildEvent.Guild_Event_New_Notice, turn.role.id);
    attractResidents(turn, guild);
    return undefined;
  }),
];
