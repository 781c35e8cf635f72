import { EGuildJob, EGuildSettingJoinVerify } from '../../../src/core/Enums';
import { type GuildLogType, isOfficer, LOG_LIMIT } from '../../../src/guild_social/guild/guildRules';
import { CMD, serverproto } from '../../../src/net/schema';
import { calendar } from '../../game/calendar';
import { zoneOf } from '../../game/Role';
import { refuse } from '../../game/requests';
import { shared } from '../../game/shared';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { players } from '../players';

const { ErrorCode } = serverproto;

/** A guild's id is its zone, followed by five digits that count the zone's guilds. */
const IDS_PER_ZONE = 100_000;

export interface GuildMember {
  uid: string;
  title: EGuildJob;
}

export interface Cut {
  uid: string;
  cutPrice: number;
  buy: boolean;
}

/** A guild as it is stored. */
export interface Guild {
  id: string;
  name: string;
  banner: number;
  slogan: string;
  notice: string;
  joinType: EGuildSettingJoinVerify;
  joinLevel: number;
  level: number;
  exp: number;
  /** In the order of joining. */
  members: GuildMember[];
  applicants: string[];
  /** Residents who were declined or kicked, and do not ask again. */
  turnedAway: string[];
  /** Read it with `todayOf`. */
  today: { day: number; points: number; cuts: Cut[] };
}

/** Where a role or resident stands with guilds. It outlasts a membership. */
interface Standing {
  /** Empty without a guild. */
  guildId: string;
  /** The guild that was left last, willingly or not. */
  formerGuild: string;
  contribution: number;
  /** The last day with a contribution, and how much it was. */
  latest: { day: number; amount: number };
  /** The highest activity box opened on a day. It is not the guild's, so that changing guilds gives nothing twice. */
  opened: { day: number; box: number };
  /** The time of the last contribution, or of joining a player's guild: a resident counts as seen then. */
  activeAt: number;
  timesLeft: number;
  nextJoin: number;
}

export const guildRecords = shared<Guild>('guilds', id => ({
  id,
  name: '',
  banner: 1,
  slogan: '',
  notice: '',
  joinType: EGuildSettingJoinVerify.NONE,
  joinLevel: 1,
  level: 1,
  exp: 0,
  members: [],
  applicants: [],
  turnedAway: [],
  today: { day: 0, points: 0, cuts: [] },
}));

export const standings = shared<Standing>('guildStandings', () => ({
  guildId: '',
  formerGuild: '',
  contribution: 0,
  latest: { day: 0, amount: 0 },
  opened: { day: 0, box: 0 },
  activeAt: 0,
  timesLeft: 0,
  nextJoin: 0,
}));

/** By guild id, newest line first. */
export const guildLogs = shared('guildLogs', () => ({
  lines: [] as { eventType: GuildLogType; opName: string; beOpName: string; eventTime: number }[],
}));

/** How many guilds a zone has ever had. */
export const founded = shared('guildsFounded', () => ({ count: 0, byResidents: false }));

export function newGuild(world: World, fields: Partial<Guild>): Guild {
  const id = world.zone * IDS_PER_ZONE + ++founded.edit(world).count;
  return Object.assign(guildRecords.edit(world, id), fields);
}

export const zoneOfGuild = (id: string): number => Math.floor(Number(id) / IDS_PER_ZONE);

/** The guild of any zone with this id. */
export function guildById(world: World, id: string): Guild | undefined {
  return id ? guildRecords.read(world.inZone(zoneOfGuild(id)), id) : undefined;
}

/** The guild of a role or resident of any zone. */
export function guildOf(world: World, uid: string): Guild | undefined {
  return guildById(world, standings.read(world.inZone(zoneOf(uid)), uid)?.guildId ?? '');
}

export function jobOf(guild: Guild, uid: string): EGuildJob | undefined {
  return guild.members.find(member => member.uid === uid)?.title;
}

export function leaderOf(guild: Guild): string {
  return guild.members.find(({ title }) => title === EGuildJob.LEADER)!.uid;
}

/** The sender's guild. Refuses a sender without one, or with a job below `least`. */
export function ownGuild(turn: Turn, least = EGuildJob.MEMBER): Guild {
  const guild = guildOf(turn, turn.role.id) ?? refuse(ErrorCode.ERROR_GUILD_NOT_IN_GUILD);
  if (jobOf(guild, turn.role.id)! < least) refuse(ErrorCode.ERROR_GUILD_NO_AUTHORITY);
  return guild;
}

export function freeSeats(world: World, guild: Guild): number {
  return world.game.tables.levelRow('GuildLevelCfg', guild.level).MaxMember - guild.members.length;
}

/** The activity points and the cuts of the bargain price, which begin anew at five o'clock. */
export function todayOf(world: World, guild: Guild): Guild['today'] {
  const day = calendar.day(world.now);
  if (day > guild.today.day) guild.today = { day, points: 0, cuts: [] };
  return guild.today;
}

export function writeLog(world: World, guild: Guild, eventType: GuildLogType, first: string, second?: string): void {
  const log = guildLogs.edit(world, guild.id);
  const nameOf = (uid?: string) => (uid ? players.role(world, uid).name : '');
  const line = { eventType, opName: nameOf(first), beOpName: nameOf(second), eventTime: world.now };
  log.lines = [line, ...log.lines].slice(0, LOG_LIMIT);
}

/** Makes the members' clients read the guild again. `except` is the one whose reply does that. */
export function tellMembers(world: World, guild: Guild, event: serverproto.GuildEvent, except?: string): void {
  const forOfficers = event === serverproto.GuildEvent.Guild_Event_New_Apply;
  const told = guild.members.filter(({ uid, title }) => uid !== except && (!forOfficers || isOfficer(title)));
  world.tellAll(
    told.map(({ uid }) => uid),
    CMD.SC_GUILD_EVENT_NTF,
    { guildId: guild.id, event },
  );
}
