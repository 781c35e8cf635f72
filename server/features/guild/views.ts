import type { Properties, serverproto } from '../../../src/net/schema';
import { calendar, SECOND } from '../../game/calendar';
import type { World } from '../../game/World';
import { players } from '../players';
import { type Guild, type GuildMember, guildRecords, leaderOf, standings, zoneOfGuild } from './records';

export function guildPower(world: World, { members }: Guild): number {
  return members.reduce((sum, { uid }) => sum + players.power(world, uid), 0);
}

/** The guilds of the zone by level, then by power, then the older one first. */
export function rankedGuilds(world: World): Guild[] {
  return guildRecords
    .list(world)
    .map(guild => ({ guild, power: guildPower(world, guild) }))
    .sort((a, b) => b.guild.level - a.guild.level || b.power - a.power || Number(a.guild.id) - Number(b.guild.id))
    .map(({ guild }) => guild);
}

/** A guild's header. Pass `rank` where it is known: finding it out reads all guilds of the zone. */
export function guildBase(world: World, guild: Guild, rank?: number): Properties<serverproto.GuildBase> {
  return {
    guildId: guild.id,
    guildName: guild.name,
    guildLevel: guild.level,
    guildExp: guild.exp,
    banner: guild.banner,
    preName: players.role(world, leaderOf(guild)).name,
    fightingPower: guildPower(world, guild),
    rank: rank ?? rankedGuilds(world.inZone(zoneOfGuild(guild.id))).indexOf(guild) + 1,
  };
}

/** What everybody may know of a guild, which does not include its notice. */
export function guildInfo(world: World, guild: Guild, rank?: number): Properties<serverproto.GuildInfo> {
  const { slogan, joinType, joinLevel } = guild;
  return { guildBase: guildBase(world, guild, rank), slogan, joinType, joinLevel };
}

export function memberBase(world: World, { uid, title }: GuildMember): Properties<serverproto.GuildMemberBase> {
  return { uid, title, playerInfo: players.brief(world, uid) };
}

/** A member as shown to the other members. */
export function memberRecord(world: World, member: GuildMember): Properties<serverproto.GuildMember> {
  const { contribution, latest, activeAt } = standings.edit(world, member.uid);
  const lastSeen = Math.max(players.lastSeen(world, member.uid), activeAt);
  return {
    base: memberBase(world, member),
    offlineTime: lastSeen === world.now ? 0 : Math.max(1, Math.floor(lastSeen / SECOND)),
    totalContribute: contribution,
    dailyContribute: latest.day === calendar.day(world.now) ? latest.amount : 0,
  };
}
