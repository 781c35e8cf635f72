import { EItemId } from '../../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import { calendar } from '../../game/calendar';
import { daily } from '../../game/renewing';
import { refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { amounts, counts, give, summed } from '../items';
import { mailUnclaimed } from '../mail';
import { players } from '../players';
import { retireTasks, startTasks } from '../tasks';
import { type Guild, guildOf, guildRecords, ownGuild, standings, tellMembers, todayOf } from './records';

const { ErrorCode, GuildEvent, TaskType } = serverproto;

/** It belongs to the role, so that changing guilds gives nothing twice. */
export const roleToday = daily('guildToday', () => ({ tasksBegun: false, hasCut: false }));

/** The highest box that somebody opened on a day. */
function openedOn(world: World, uid: string, day: number): number {
  const { opened } = standings.read(world, uid) ?? {};
  return opened?.day === day ? opened.box : 0;
}

function boxesAbove(world: World, box: number, points: number) {
  return world.game.tables.rows('GuildActiveCfg').filter(({ Id, GuildActive }) => Id > box && points >= GuildActive);
}

export function roleGuild(turn: Turn): Properties<serverproto.RoleGuild> {
  return {
    nextJoin: standings.read(turn, turn.role.id)?.nextJoin,
    guildMoney: counts(turn.role)[EItemId.guildCoin] ?? 0,
    guildActive: { rewardLevel: openedOn(turn, turn.role.id, calendar.day(turn.now)) },
  };
}

export function showRoleGuild(turn: Turn): void {
  turn.changed(CMD.SC_SELF_GUILD_INFO_NTF, () => ({ roleGuild: roleGuild(turn) }));
}

/** Members have the day's tasks from five o'clock on, or from when they join. */
export function beginTasks(turn: Turn): void {
  const today = roleToday(turn);
  if (today.tasksBegun) return;
  mailUnclaimed(turn, retireTasks(turn, TaskType.Guild), '公会任务');
  if (!guildOf(turn, turn.role.id)) return;
  today.tasksBegun = true;
  const ids = turn.game.tables.rows('GuildTaskCfg').map(({ GuildTaskId }) => GuildTaskId);
  startTasks(turn, TaskType.Guild, ids);
}

export function addExp(world: World, guild: Guild, exp: number): void {
  const { tables } = world.game;
  guild.exp += exp;
  let need = tables.levelRow('GuildLevelCfg', guild.level).UpExp;
  while (guild.exp >= need && tables.row('GuildLevelCfg', guild.level + 1)) {
    guild.exp -= need;
    need = tables.row('GuildLevelCfg', ++guild.level)!.UpExp;
  }
  guild.exp = Math.min(guild.exp, need);
}

/** The guilds whose members a unit of work has told already: one claim of six tasks makes one notice. */
const told = new WeakMap<object, Set<Guild>>();

/** Adds to the guild of a role or resident. The experience counts as their contribution. Without a guild it is lost. */
export function contribute(world: World, uid: string, { exp = 0, points = 0 }): void {
  const guild = guildOf(world, uid);
  if (!guild) return;
  addExp(world, guild, exp);
  todayOf(world, guild).points += points;

  const standing = standings.edit(world, uid);
  const day = calendar.day(world.now);
  standing.activeAt = world.now;
  standing.contribution += exp;
  standing.latest = { day, amount: exp + (standing.latest.day === day ? standing.latest.amount : 0) };

  const guilds = told.get(world.unit) ?? new Set();
  if (!guilds.has(guild)) tellMembers(world, guild, GuildEvent.Guild_Event_Res_Change);
  told.set(world.unit, guilds.add(guild));
}

export const claimBoxes = request(CMD.CS_GUILD_ACTIVE_REWARD_REQ, CMD.SC_GUILD_ACTIVE_REWARD_ACK, turn => {
  const { day, points } = todayOf(turn, ownGuild(turn));
  const due = boxesAbove(turn, openedOn(turn, turn.role.id, day), points);
  const box = due.at(-1)?.Id ?? refuse(ErrorCode.ERROR_GUILD_ACTIVE_NOT_ENOUGH);
  standings.edit(turn, turn.role.id).opened = { day, box };
  showRoleGuild(turn);
  return { rewardList: give(turn, summed(due.flatMap(({ Reward }) => amounts(Reward)))) };
});

/** Mails a member the unopened boxes that the guild has filled, if the member took part on that day. */
export function mailBoxes(world: World, { today }: Guild, uid: string, day = calendar.day(world.now)): void {
  if (today.day !== day || players.isResident(world, uid) || standings.read(world, uid)?.latest.day !== day) return;
  const due = boxesAbove(world, openedOn(world, uid, day), today.points);
  if (!due.length) return;
  standings.edit(world, uid).opened = { day, box: due.at(-1)!.Id };
  mailUnclaimed(
    world.other(uid),
    due.flatMap(({ Reward }) => amounts(Reward)),
    '公会活跃',
  );
}

/** At five o'clock, to all who did not open theirs. */
export function mailEveryBox(world: World): void {
  const day = calendar.day(world.now - 1);
  for (const guild of guildRecords.list(world)) for (const { uid } of guild.members) mailBoxes(world, guild, uid, day);
}
