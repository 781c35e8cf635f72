import { EGlobalId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { calendar, HOUR, MINUTE, SECOND } from '../../game/calendar';
import { happen } from '../../game/events';
import type { World } from '../../game/World';
import { guilds } from '../guild';
import { guildPlaces, mailMembers } from '../guild/boards';
import { amounts } from '../items';
import { players } from '../players';
import { rankReward, settleRanks } from '../rankings';
import {
  guildBoard,
  type Holding,
  isLocked,
  MineMail,
  type MineMap,
  mapOf,
  minerOf,
  playerBoard,
  showRole,
  todayOf,
} from './state';

const { TaskEvent } = serverproto;
const LOG_LENGTH = 30;
/** The position that brings everybody more reward time as soon as it is unlocked. */
const FLAG = 101;
/** How long nobody can challenge a new holder. */
const PROTECTION = HOUR;

export const holdingOf = (map: MineMap, uid: string): Holding | undefined => map.holdings.find(one => one.uid === uid);

/** The reward time that everybody has today. */
function allowance({ game: { tables } }: World, map: MineMap): number {
  const flag = tables.row('MineCfg', FLAG);
  const more = flag && !isLocked(map, flag) ? tables.globalNumber(EGlobalId.mineFlagRewardSecondsPerDay) : 0;
  return (tables.globalNumber(EGlobalId.mineRewardSecondsPerDay) + more) * SECOND;
}

/**
 * When the reward time of somebody who has held a position since `start` runs out. That is just before five o'clock at
 * the latest, so that the last minutes count for the tasks of this week.
 */
export function endOf(world: World, map: MineMap, { uid, start }: Pick<Holding, 'uid' | 'start'>): number {
  return Math.min(start + allowance(world, map) - (map.timeUsed[uid] ?? 0), calendar.nextDay(start) - 1);
}

/** Credits the whole minutes of a holding that have passed: to the boards, and to a role's chest and tasks. */
function credit(world: World, map: MineMap, holding: Holding): void {
  const { uid, position, start, minutesPaid } = holding;
  const minutes = Math.floor((Math.min(world.now, endOf(world, map, holding)) - start) / MINUTE) - minutesPaid;
  if (minutes <= 0) return;
  const row = world.game.tables.row('MineCfg', position)!;
  const points = minutes * amounts(row.Efficiency)[0]!.value;
  holding.minutesPaid += minutes;
  map.totalScore += points;
  playerBoard.add(world, uid, points);
  const guild = guilds.of(world, uid);
  if (guild) guildBoard.add(world, guild.id, points);
  if (players.isResident(world, uid)) return;
  const turn = world.other(uid);
  minerOf(turn.role).boxes += points;
  todayOf(turn).score += points;
  happen(turn, TaskEvent.BS_Tower_Min, minutes);
  happen(turn, TaskEvent.BS_Tower_Type_Min, minutes, row.Type);
  happen(turn, TaskEvent.BS_Total_Score, points);
  showRole(turn);
}

function leave(world: World, map: MineMap, holding: Holding): void {
  const { uid, start } = holding;
  const end = Math.min(world.now, endOf(world, map, holding));
  credit(world, map, holding);
  map.timeUsed[uid] = (map.timeUsed[uid] ?? 0) + Math.max(0, end - start);
  map.holdings = map.holdings.filter(other => other !== holding);
}

/** Pays the day's ranks at five o'clock, and on Monday those of the week. */
export function endDay(world: World): void {
  const { now, game } = world;
  const map = currentMap(world);
  settleRanks(world, playerBoard, game.tables.rows('MineRankCfg'), MineMail.playerRank);
  playerBoard.clear(world);
  map.timeUsed = {};
  if (calendar.week(now) === calendar.week(now - 1)) return;
  for (const { guild, rank } of guildPlaces(world, guildBoard)) {
    const items = rankReward(game.tables.rows('MineGuildRankCfg'), rank);
    if (items.length) mailMembers(world, guild, { template: MineMail.guildRank, args: [rank], items });
  }
  guildBoard.clear(world);
  map.totalScore = 0;
}

/** The map without holdings that have run out. Running ones are not credited. */
export function currentMap(world: World): MineMap {
  const map = mapOf(world);
  for (const holding of map.holdings) if (endOf(world, map, holding) <= world.now) leave(world, map, holding);
  return map;
}

/** The same with everybody's output credited until now, for a player who looks at chest, scores or flag. */
export function creditedMap(world: World): MineMap {
  const map = currentMap(world);
  for (const holding of map.holdings) credit(world, map, holding);
  return map;
}

/** Milliseconds of today's reward time that somebody has left. */
export function timeLeft(world: World, map: MineMap, uid: string): number {
  const start = holdingOf(map, uid)?.start ?? world.now;
  return Math.max(0, endOf(world, map, { uid, start }) - world.now);
}

/** Moves somebody to a position. Its former holder keeps the remaining reward time. */
export function occupy(world: World, map: MineMap, uid: string, position: number): void {
  const { now, game } = world;
  const single = game.tables.row('MineCfg', position)!.Num > 0;
  for (const holding of map.holdings) {
    if (holding.uid === uid || (single && holding.position === position)) leave(world, map, holding);
  }
  const end = now + timeLeft(world, map, uid);
  const protectedUntil = Math.min(end, now + (single ? PROTECTION : 0));
  map.holdings.push({ uid, position, start: now, protectedUntil, minutesPaid: 0, attackedAt: 0 });
  if (!players.isResident(world, uid)) world.schedule('mineHoldingEnds', uid, end);
}

/** Logs a fight for the defender and tells them. A player who is away hears of a defeat at the next login. */
export function noteChallenge(world: World, defender: string, challenger: string, won: boolean): void {
  if (players.isResident(world, defender)) return;
  const turn = world.other(defender);
  const miner = minerOf(turn.role);
  miner.log = [{ uid: challenger, won, time: world.now }, ...miner.log].slice(0, LOG_LENGTH);
  turn.tell(CMD.SC_BATTLE_STORM_BE_CHALLENGED_NTF, { challengerUid: challenger, isChallengerWin: won });
  if (won && !world.isConnected(defender)) miner.beatenBy = challenger;
}
