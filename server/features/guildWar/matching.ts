import { EGlobalId } from '../../../src/core/Enums';
import type { World } from '../../game/World';
import { zonesOf } from '../crossArena/rounds';
import { type Guild, guilds } from '../guild';
import { guildRecords } from '../guild/records';
import { amounts } from '../items';
import { sendMail } from '../mail';
import { players } from '../players';
import { currentWar, rooms, type Side } from './rooms';

const Mail = { victory: 21, defeat: 22 } as const;
const OUTPOST_PLACES = 50;

export const isLargeEnough = ({ game }: World, { members }: Guild): boolean =>
  members.length >= game.tables.globalNumber(EGlobalId.minGuildWarMembers);

const hasPlayer = (world: World, { members }: Guild) => members.some(({ uid }) => !players.isResident(world, uid));

/** The zone's guilds that take part. A resident who leads a guild always signs it up. */
export function entrants(world: World): Guild[] {
  const { signedUp } = currentWar(world);
  const byResident = (guild: Guild) => players.isResident(world, guilds.leaderOf(guild)) && isLargeEnough(world, guild);
  return guilds.ranked(world).filter(guild => signedUp.includes(guild.id) || byResident(guild));
}

/** The strongest members hold the areas that are worth most. */
function sideOf(world: World, { id, name, banner, members }: Guild): Side {
  const { tables } = world.game;
  const places = tables
    .rows('ActivityHerosCanyonCfg')
    .flatMap(row => Array.from({ length: row.Num || OUTPOST_PLACES }, () => row));
  const challenges = tables.globalNumber(EGlobalId.guildWarAttacksPerFighter);
  const fighters = members
    .map(({ uid }) => ({ uid, power: players.power(world, uid) }))
    .sort((a, b) => b.power - a.power)
    .slice(0, places.length)
    .map(({ uid }, i) => ({ uid, area: places[i]!.Id, health: 1, lives: places[i]!.HpNum, flag: 0, challenges }));
  return { guildId: id, name, banner, fighters };
}

/** The guild of residents whose power is nearest, from any zone of the group. */
function residentRival(world: World, guild: Guild): Guild | undefined {
  const power = guilds.power(world, guild);
  return zonesOf(world)
    .flatMap(zone => guilds.ranked(zone))
    .filter(other => isLargeEnough(world, other) && !hasPlayer(world, other))
    .map(other => ({ other, distance: Math.abs(Math.log((guilds.power(world, other) + 1) / (power + 1))) }))
    .sort((a, b) => a.distance - b.distance)[0]?.other;
}

/** Guilds with players meet in the order of their power; the odd one out meets residents. */
export function match(world: World): void {
  // Ranking computes the power of every resident member, which wars without a player do not need.
  const played = guildRecords.list(world).some(guild => hasPlayer(world, guild));
  const waiting = (played ? entrants(world) : [])
    .filter(guild => hasPlayer(world, guild))
    .sort((a, b) => guilds.power(world, b) - guilds.power(world, a));
  for (let id = 1; waiting.length; id++) {
    const first = waiting.shift()!;
    const second = waiting.shift() ?? residentRival(world, first);
    rooms.edit(world, id).sides = (second ? [first, second] : [first]).map(guild => sideOf(world, guild));
  }
  currentWar(world).matched = true;
}

const total = ({ fighters }: Side, field: 'flag' | 'lives') => fighters.reduce((sum, one) => sum + one[field], 0);

/** Flags decide, then lives. In a full draw both win. */
function hasWon(side: Side, other: Side | undefined): boolean {
  return !other || (total(side, 'flag') - total(other, 'flag') || total(side, 'lives') - total(other, 'lives')) >= 0;
}

/** Mails the guild rewards and closes all rooms. */
export function settle(world: World): void {
  for (const { id, sides } of rooms.list(world)) {
    for (const [i, side] of sides.entries()) {
      const won = hasWon(side, sides[1 - i]);
      const items = amounts(
        world.game.tables.global(won ? EGlobalId.guildWarVictoryReward : EGlobalId.guildWarDefeatReward),
      );
      const template = won ? Mail.victory : Mail.defeat;
      for (const { uid } of side.fighters) sendMail(world, uid, { template, items });
    }
    rooms.remove(world, id);
    world.cancel('guildWarAttack', String(id));
  }
}
