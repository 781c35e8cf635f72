import { EGuildJob, EGuildSettingJoinVerify } from '../../../src/core/Enums';
import { GuildLogType } from '../../../src/guild_social/guild/guildRules';
import { serverproto } from '../../../src/net/schema';
import { HOUR, SECOND } from '../../game/calendar';
import { happen } from '../../game/events';
import { refuse } from '../../game/requests';
import type { World } from '../../game/World';
import { players } from '../players';
import { beginTasks, mailBoxes } from './activity';
import { freeSeats, type Guild, guildOf, guildRecords, leaderOf, standings, tellMembers, writeLog } from './records';

const { ErrorCode, GuildEvent, TaskEvent } = serverproto;

const MAX_APPLICANTS = 30;
/** From the second time that a player leaves by choice. */
const REJOIN_WAIT = HOUR;
/** How long a resident who leads a guild takes to accept an application. */
const RESIDENT_ANSWERS_IN = 10 * SECOND;

/** Refuses a player who has a guild, or who has left one too recently. */
export function checkFreeToJoin(world: World, uid: string): void {
  if (guildOf(world, uid)) refuse(ErrorCode.ERROR_GUILD_IN_GUILD);
  if (world.now < (standings.read(world, uid)?.nextJoin ?? 0)) refuse(ErrorCode.ERROR_GUILD_LEAVE_GUILD_CD);
}

/** Makes a role or resident a member and withdraws all their applications. `actor` gets a reply instead of notices. */
export function join(world: World, guild: Guild, uid: string, title = EGuildJob.MEMBER, actor?: string): void {
  if (freeSeats(world, guild) < 1) refuse(ErrorCode.ERROR_GUILD_MEMBER_COUNT_MAX);
  for (const other of guildRecords.list(world)) {
    if (!other.applicants.includes(uid)) continue;
    other.applicants = other.applicants.filter(applicant => applicant !== uid);
    tellMembers(world, other, GuildEvent.Guild_Event_New_Apply, actor);
  }
  guild.members.push({ uid, title });
  const standing = standings.edit(world, uid);
  standing.guildId = guild.id;
  writeLog(world, guild, GuildLogType.joined, uid);
  tellMembers(world, guild, GuildEvent.Guild_Event_Join, actor);

  if (players.isResident(world, uid)) {
    if (players.isResident(world, leaderOf(guild))) return;
    standing.activeAt = world.now;
    world.schedule('guildNewcomerActs', uid, world.now + 30 * SECOND);
    return;
  }
  const turn = world.other(uid);
  happen(turn, TaskEvent.Guild_Create_Or_Join);
  beginTasks(turn);
}

/** Joins a guild that needs no approval, and applies to any other. */
export function apply(world: World, guild: Guild, uid: string): void {
  checkFreeToJoin(world, uid);
  if (players.level(world, uid) < guild.joinLevel) refuse(ErrorCode.ERROR_GUILD_ROLE_LEVEL_LOW);
  if (freeSeats(world, guild) < 1) refuse(ErrorCode.ERROR_GUILD_MEMBER_COUNT_MAX);
  if (guild.joinType === EGuildSettingJoinVerify.NONE) {
    join(world, guild, uid, EGuildJob.MEMBER, uid);
    return;
  }
  if (guild.applicants.includes(uid)) refuse(ErrorCode.ERROR_GUILD_NO_REAPPLY);
  if (guild.applicants.length >= MAX_APPLICANTS) refuse(ErrorCode.ERROR_GUILD_APPLY_COUTN_MAX);
  guild.applicants.push(uid);
  tellMembers(world, guild, GuildEvent.Guild_Event_New_Apply);
  awaitResidentLeader(world, guild);
}

/** A resident who leads a guild looks at its applications soon. */
export function awaitResidentLeader(world: World, guild: Guild): void {
  if (guild.applicants.length && players.isResident(world, leaderOf(guild))) {
    world.schedule('guildLeaderAccepts', guild.id, world.now + RESIDENT_ANSWERS_IN);
  }
}

/** Ends a membership, which costs half of the contribution. Only members who leave `willingly` may have to wait. */
export function leave(world: World, guild: Guild, uid: string, willingly: boolean): void {
  mailBoxes(world, guild, uid);
  guild.members = guild.members.filter(member => member.uid !== uid);
  const standing = standings.edit(world, uid);
  standing.guildId = '';
  standing.formerGuild = guild.id;
  standing.contribution = Math.floor(standing.contribution / 2);
  standing.latest.amount = Math.floor(standing.latest.amount / 2);
  if (willingly && ++standing.timesLeft > 1) standing.nextJoin = world.now + REJOIN_WAIT;
}

/** A resident who was declined or kicked does not come back. */
export function turnAway(world: World, guild: Guild, uid: string): void {
  guild.applicants = guild.applicants.filter(applicant => applicant !== uid);
  if (players.isResident(world, uid)) guild.turnedAway.push(uid);
}
