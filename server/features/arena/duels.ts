import { EUnlockId } from '../../../src/core/Enums';
import { DAY, HOUR, MINUTE } from '../../game/calendar';
import { randomInt } from '../../game/chance';
import { shared } from '../../game/shared';
import type { World } from '../../game/World';
import { players } from '../players';
import { type Opponent, scoreOf } from './opponents';
import { arenaLadder, stakes, weekOf } from './scores';
import { show } from './tickets';

const LOG_LENGTH = 20;
/** Residents do not attack players who have been away for longer. */
const ABSENCE = DAY;

/** In the form in which clients get it. */
export interface Report {
  attackUid: string;
  battleTime: number;
  battleLossScore: number;
}

/** By role id, newest first. */
export const defenceLogs = shared<{ reports: Report[] }>('arenaLogs', () => ({ reports: [] }));

/** Moves both scores after a fight, and notes it in the defender's log. */
export function recordDuel(world: World, attacker: string, defender: Opponent, won: boolean, leastGain = 0) {
  const week = weekOf(world.now);
  const before = scoreOf(world, defender);
  const [gain, targetChangeScore] = stakes(arenaLadder.scoreOf(world, week, attacker), before, won);
  const changeScore = won ? Math.max(gain, leastGain) : gain;
  const score = arenaLadder.move(world, week, attacker, changeScore);
  const { uid, robot } = defender;
  const targetScore = robot ? before + targetChangeScore : arenaLadder.move(world, week, uid, targetChangeScore);
  if (!robot && !players.isResident(world, uid)) {
    const log = defenceLogs.edit(world, uid);
    // The time tells one report from another.
    const battleTime = Math.max(world.now, (log.reports[0]?.battleTime ?? 0) + 1);
    const report = { attackUid: attacker, battleTime, battleLossScore: targetChangeScore };
    log.reports = [report, ...log.reports].slice(0, LOG_LENGTH);
    show(world.other(uid));
  }
  return { score, changeScore, targetScore, targetChangeScore };
}

/** A resident with about `factor` times the player's power attacks. */
export function residentAttacks(world: World, uid: string, factor = 1.05): void {
  const power = players.power(world, uid) * factor;
  const near = players.near(world, { power, count: 2, except: [uid], unlock: EUnlockId.arena });
  const attacker = near.find(other => players.isResident(world, other));
  if (attacker) recordDuel(world, attacker, { uid }, players.battle(world, attacker, uid).win);
}

/** Once a player has visited, residents attack every few hours for as long as the player keeps coming. */
export function awaitAttack(world: World, uid: string, wait = randomInt(world.game.random, 10, 40) * MINUTE): void {
  if (!world.isScheduled('arenaAttack', uid)) world.schedule('arenaAttack', uid, world.now + wait);
}

export function attackIsDue(world: World, uid: string): void {
  if (world.now - players.lastSeen(world, uid) > ABSENCE) return;
  residentAttacks(world, uid);
  awaitAttack(world, uid, randomInt(world.game.random, 3 * HOUR, 9 * HOUR));
}
