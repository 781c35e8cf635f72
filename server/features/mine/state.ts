import { EItemId } from '../../../src/core/Enums';
import { CMD } from '../../../src/net/schema';
import { calendar } from '../../game/calendar';
import { part } from '../../game/Role';
import { daily, weekly } from '../../game/renewing';
import { shared } from '../../game/shared';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { counts } from '../items';
import { ranking } from '../rankings';

const FREE_CHALLENGES = 5;

export const MineMail = { tasks: 18, playerRank: 19, guildRank: 20 } as const;

/** A role or resident on a position. */
export interface Holding {
  uid: string;
  position: number;
  start: number;
  protectedUntil: number;
  /** Whole minutes whose output has been credited. */
  minutesPaid: number;
  /** When a resident last attacked it. */
  attackedAt: number;
}

export interface MineMap {
  holdings: Holding[];
  /** By uid: today's milliseconds of holdings that are over. */
  timeUsed: Record<string, number>;
  /** All output of the week, which opens the flag. */
  totalScore: number;
}

const maps = shared<MineMap>('mine', () => ({ holdings: [], timeUsed: {}, totalScore: 0 }));

/** Positions that were taken out of the tables have lost their holders. */
export function mapOf(world: World): MineMap {
  const map = maps.edit(world);
  map.holdings = map.holdings.filter(({ position }) => world.game.tables.row('MineCfg', position));
  return map;
}

export function isLocked(map: MineMap, { Unlock }: { Unlock: string }): boolean {
  return map.totalScore < (numberGroups(Unlock)[0]?.[1] ?? 0);
}

export const playerBoard = ranking('mine');
export const guildBoard = ranking('mineGuilds');

interface Miner {
  /** Output that waits in the chest. */
  boxes: number;
  /** Bought challenges keep from day to day. */
  boughtLeft: number;
  /** The players who have challenged the role, newest first. */
  log: { uid: string; won: boolean; time: number }[];
  /** The player who last beat the role while its player was away. */
  beatenBy: string;
}

export const minerOf = part<Miner>('mine', () => ({ boxes: 0, boughtLeft: 0, log: [], beatenBy: '' }));
export const todayOf = daily('mineToday', () => ({ freeLeft: FREE_CHALLENGES, bought: 0, score: 0 }));
export const weekOf = weekly('mineWeek', () => ({ tasksBegun: false }));

export function roleRecord(turn: Turn) {
  const { freeLeft, bought, score } = todayOf(turn);
  return {
    challengeCount: freeLeft,
    challengeBuyCount: minerOf(turn.role).boughtLeft,
    buyCount: bought,
    battleStormMoney: counts(turn.role)[EItemId.mineBattleScore] ?? 0,
    battleStormScore: score,
    taskRefTime: calendar.nextWeek(turn.now),
  };
}

export function showRole(turn: Turn): void {
  turn.changed(CMD.SC_BATTLE_STORM_ROLE_DATA_CHANG_NTF, () => ({ ntfData: roleRecord(turn) }));
}
