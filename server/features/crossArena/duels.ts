import { EUnlockId } from '../../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import { MINUTE, SECOND } from '../../game/calendar';
import { randomInt, shuffled } from '../../game/chance';
import { zoneOf } from '../../game/Role';
import { refuse } from '../../game/requests';
import { shared } from '../../game/shared';
import type { World } from '../../game/World';
import { players, unlockLevel } from '../players';
import { eventOf, scores, zoneName, zonesOf } from './rounds';

/** The strong, the normal and the weak opponent: their power beside the player's, and their columns of scores. */
const SEATS = [
  { power: 1.2, gain: 'AtkScore1', loss: 'DefScore1' },
  { power: 1, gain: 'AtkScore3', loss: 'DefScore3' },
  { power: 0.8, gain: 'AtkScore2', loss: 'DefScore2' },
] as const;
const NORMAL_SEAT = 1;
const LEVELS_A_ROW = 10;
const HISTORY_LENGTH = 200;
/** How often a beaten resident comes back. */
const RETURN_CHANCE = 0.4;

interface Duel {
  /** Server seconds. */
  time: number;
  attacker: string;
  defender: string;
  won: boolean;
}

/** By role id, newest first; of one round only. */
const histories = shared('crossArenaDuels', () => ({ round: 0, duels: [] as Duel[] }));

export function duelsOf(world: World, round: number, uid: string): Duel[] {
  const history = histories.edit(world.inZone(zoneOf(uid)), uid);
  if (history.round !== round) Object.assign(history, { round, duels: [] });
  return history.duels;
}

/** Under today's names: a client finds the player's side by the name. */
export const duelRecord = (
  world: World,
  { time, attacker, defender, won }: Duel,
): Properties<serverproto.CrossArenaFightHistory> => ({
  AttackTime: time,
  AttackerName: players.role(world, attacker).name,
  AttackServiceName: zoneName(world, zoneOf(attacker)),
  DefenderName: players.role(world, defender).name,
  DefenderServiceName: zoneName(world, zoneOf(defender)),
  Succ: won,
});

/** The row of scores and rewards for a fight against somebody. */
export function rowAgainst(world: World, uid: string) {
  const { tables } = world.game;
  const rows = tables.rows('PvpArenaCfg');
  const steps = Math.floor((players.level(world, uid) - unlockLevel(tables, EUnlockId.crossArena)) / LEVELS_A_ROW);
  return rows[Math.min(rows.length - 1, Math.max(0, steps))] ?? refuse();
}

/** Three players of the group, strongest first; fewer when it has no more. Those `shown` come again only for want of others. */
export function drawOpponents(world: World, uid: string, shown: readonly string[] = []): string[] {
  const own = players.power(world, uid);
  const drawn: { uid: string; power: number }[] = [];
  for (const seat of SEATS) {
    const power = own * seat.power;
    const taken = [uid, ...drawn.map(other => other.uid)];
    const distance = (other: { power: number }) => Math.abs(Math.log(other.power / power));
    const nearest = (except: readonly string[]) =>
      shuffled(world.game.random, zonesOf(world))
        .flatMap(zone => players.near(zone, { power, count: 1, except, unlock: EUnlockId.crossArena }))
        .map(other => ({ uid: other, power: players.power(world, other) }))
        .sort((a, b) => distance(a) - distance(b))[0];
    const opponent = nearest([...taken, ...shown]) ?? nearest(taken);
    if (opponent) drawn.push(opponent);
  }
  return drawn.sort((a, b) => b.power - a.power).map(other => other.uid);
}

/** Moves the scores and writes both histories. Gives the attacker's gain; a lost attack costs nothing. */
export function recordDuel(
  world: World,
  round: number,
  attacker: string,
  defender: string,
  seat: number,
  won: boolean,
) {
  const row = rowAgainst(world, defender);
  const gain = won ? row[SEATS[seat]!.gain] : 0;
  scores.move(world, round, attacker, gain);
  if (won) scores.move(world, round, defender, -row[SEATS[seat]!.loss]);
  world.tellAll([defender], CMD.SC_CROSS_ARENA_STATE_NTF, {});
  for (const uid of [attacker, defender].filter(one => !players.isResident(world, one))) {
    const duels = duelsOf(world, round, uid);
    duels.unshift({ time: Math.floor(world.now / SECOND), attacker, defender, won });
    duels.splice(HISTORY_LENGTH);
  }
  const { random } = world.game;
  if (won && players.isResident(world, defender) && random() < RETURN_CHANCE) {
    world.schedule('crossArenaAttack', `${defender}/${attacker}`, world.now + randomInt(random, 20, 240) * MINUTE);
  }
  return gain;
}

/** A beaten resident attacks in return. */
export function attackIsDue(world: World, key: string): void {
  const [attacker = '', defender = ''] = key.split('/');
  const { round, state } = eventOf(world);
  if (state !== serverproto.CrossArenaState.CAS_Start) return;
  recordDuel(world, round, attacker, defender, NORMAL_SEAT, players.battle(world, attacker, defender).win);
}
