import { EUnlockId } from '../../../src/core/Enums';
import type { Properties, serverproto } from '../../../src/net/schema';
import { randomInt, shuffled } from '../../game/chance';
import { part } from '../../game/Role';
import { daily } from '../../game/renewing';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { players } from '../players';
import { FIRST_SCORE } from './ladder';
import { arenaLadder, weekOf } from './scores';

/** The rows of the window. */
const SEATS = 3;
/** `SystemType` of the arena's robots. */
const ARENA_ROBOT = 1;
/** A robot is offered to players with up to this many times its power. */
const ROBOT_REACH = 1.6;

/** A robot's uid is the id of its row. */
export interface Opponent {
  uid: string;
  robot?: { id: number; power: number };
}

const matchOf = part('arenaMatch', () => ({ opponents: [] as Opponent[] }));
const today = daily('arenaMatchToday', () => ({ drawn: false }));

/** The opponents that the player was last shown. A fight may go on past the end of the day. */
export const shownOpponents = (turn: Turn): readonly Opponent[] => matchOf(turn.role).opponents;

/**
 * Players of about the same power. One seat goes to a robot that the player can beat, and robots fill any that stay
 * empty. Those just shown come again only for want of others.
 */
export function drawOpponents(turn: Turn): void {
  const { role, game } = turn;
  const shown = shownOpponents(turn).map(({ uid }) => uid);
  const power = players.power(turn, role.id);
  const robots = shuffled(game.random, game.tables.rows('RobotCfg'))
    .filter(({ SystemType }) => SystemType === ARENA_ROBOT)
    .map(({ Id, FightPower }) => {
      const [low = 0, high = low] = numberGroups(FightPower).flat();
      return { id: Id, power: randomInt(game.random, low, high) };
    });
  // A player who is weaker than all robots is offered the weakest.
  const reach = Math.max(power, Math.min(...robots.map(robot => robot.power)));
  const beatable = robots.filter(robot => robot.power <= reach && reach <= robot.power * ROBOT_REACH);
  const easy = beatable.find(({ id }) => !shown.includes(String(id))) ?? beatable[0];
  const seats = easy ? SEATS - 1 : SEATS;
  const near = (count: number, except: readonly string[]) =>
    players.near(turn, { power, count, except: [role.id, ...except], unlock: EUnlockId.arena });
  const fresh = near(seats, shown);
  const people = [...fresh, ...near(seats - fresh.length, fresh)];
  const distance = (robot: (typeof robots)[number]) => (robot === easy ? -1 : Math.abs(robot.power - power));
  const fillers = robots.sort((a, b) => distance(a) - distance(b)).slice(0, SEATS - people.length);
  today(turn).drawn = true;
  matchOf(role).opponents = [
    ...people.map(uid => ({ uid })),
    ...fillers.map(robot => ({ uid: String(robot.id), robot })),
  ];
}

/** They stay until a fight, a paid refresh or the next day. */
export function keepOpponents(turn: Turn): void {
  if (!today(turn).drawn) drawOpponents(turn);
}

export function briefOf(world: World, { uid, robot }: Opponent): Properties<serverproto.PlayerBriefInfo> {
  if (!robot) return players.brief(world, uid);
  const { tables } = world.game;
  const row = tables.row('RobotCfg', robot.id);
  const fashionId = row && tables.find('HeroCfg', { NPCID: row.RobotAvatar })?.Id;
  return { uid, nickName: row?.RobotName, baseLevel: row?.RobotLevel, curFightPower: robot.power, fashionId };
}

export function scoreOf(world: World, { uid, robot }: Opponent): number {
  if (!robot) return arenaLadder.scoreOf(world, weekOf(world.now), uid);
  return world.game.tables.row('RobotCfg', robot.id)?.RobotScore ?? FIRST_SCORE;
}

export function matchRecord(turn: Turn): Properties<serverproto.SCArenaMatchAck> {
  const board = arenaLadder.during(weekOf(turn.now));
  return {
    matchInfo: shownOpponents(turn).map(opponent => ({
      rankInfo: {
        briefInfo: briefOf(turn, opponent),
        score: scoreOf(turn, opponent),
        rank: board.placeOf(turn, opponent.uid)?.rank,
      },
      isRobot: Boolean(opponent.robot),
      configId: opponent.robot?.id,
    })),
  };
}
