import type { Resident } from '../../game/Resident';
import { shared } from '../../game/shared';
import type { World } from '../../game/World';
import { players } from '../players';
import { type Ranking, ranking } from '../rankings';

/** What everybody begins a round with. */
export const FIRST_SCORE = 1000;

/** The scores of duels, by round. Players are ranked from their first fight of the round. */
export interface Ladder {
  during(round: number): Ranking;
  scoreOf(world: World, round: number, uid: string): number;
  /** Gives the new score. */
  move(world: World, round: number, uid: string, points: number): number;
  /** Drops the records of a round that has been settled. */
  forget(world: World, round: number): void;
}

/**
 * `earned` is what a resident has won so far in fights that nobody sees; `undefined` keeps a resident off the board.
 * Fights against players are stored beside that, so that the climb goes on after them.
 */
export function ladder(
  name: string,
  earned: (world: World, resident: Resident, round: number) => number | undefined,
): Ladder {
  const shifts = shared<{ points: Record<string, number> }>(`ladder/${name}`, () => ({ points: {} }));
  const board = ranking(name, (world, resident, round) => {
    const points = earned(world, resident, round);
    const shift = shifts.read(world, round)?.points[resident.uid] ?? 0;
    return points === undefined ? 0 : Math.max(1, FIRST_SCORE + points + shift);
  });
  const scoreOf: Ladder['scoreOf'] = (world, round, uid) =>
    board.during(round).placeOf(world, uid)?.score ?? FIRST_SCORE;
  return {
    during: board.during,
    scoreOf,
    move(world, round, uid, points) {
      if (players.isResident(world, uid)) {
        const shift = shifts.edit(world, round).points;
        shift[uid] = (shift[uid] ?? 0) + points;
      } else {
        board.during(round).set(world, uid, Math.max(0, scoreOf(world, round, uid) + points));
      }
      return scoreOf(world, round, uid);
    },
    forget(world, round) {
      board.during(round).clear(world);
      shifts.remove(world, round);
    },
  };
}

/** From 0 to about 1: how keenly a resident collects points. The strong ones do best. */
export function diligence({ game }: World, { number, luck }: Resident): number {
  return (1 - number / game.residentCount) ** 2 * (0.6 + 0.4 * luck);
}
