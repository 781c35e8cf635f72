import { calendar, DAY, HOUR } from './calendar';
import type { Job } from './Jobs';
import { refuse } from './requests';
import { shared } from './shared';
import type { World } from './World';

/** One season, war or activity. */
export interface Round {
  /** Usually its row in a table. */
  id: number;
  /** How long each of its phases lasts, in milliseconds. */
  phases: readonly number[];
  /** Milliseconds until the next round begins. */
  pause?: number;
}

export interface Plan {
  /** The day of the zone, from 1, and the hour at which the first round begins. */
  firstDay: number;
  hour?: number;
  /** They follow one another, and begin again after the last one unless they come `once`. */
  rounds: readonly Round[];
  once?: boolean;
}

/** A round as it is running. */
export interface Period {
  id: number;
  /** From 0. */
  phase: number;
  /** Also tells one period from all others, for `renewing` and `Ranking.during`. */
  start: number;
  end: number;
  phaseEnd: number;
}

export interface Periods {
  /** Nothing before the first round and during a pause. */
  current(world: World): Period | undefined;
  /** The round or phase that begins at the next change; nothing when a pause does. */
  next(world: World): Period | undefined;
  /** When the next phase or round begins or this one ends; nothing when all is over. */
  nextChange(world: World): number | undefined;
  /**
   * For `Feature.jobs`: `changed` runs once for each change of round or phase, in order. `catchUp` leaves out those
   * that lie further back, see `Job`.
   */
  jobs(
    changed: (world: World, before: Period | undefined, now: Period | undefined) => void,
    catchUp?: number,
  ): Record<string, Job>;
  /** For debug commands: a round begins now, and the others follow from it. Needs `jobs`. */
  begin(world: World, id: number): void;
}

const sum = (numbers: readonly number[]) => numbers.reduce((a, b) => a + b, 0);
const lengthOf = ({ phases, pause = 0 }: Round) => sum(phases) + pause;

/** Rounds that follow from a plan and the zone's age, so that nothing has to be there to start them. */
export function periods(name: string, planOf: (world: World) => Plan): Periods {
  /** `last` is what `changed` was told last; `moved` is set by `begin`. */
  const records = shared<{ started: boolean; last?: Period; moved?: { start: number; round: number } }>(name, () => ({
    started: false,
  }));

  function locate(world: World, now = world.now): { period?: Period; next?: number } {
    const { firstDay, hour = 0, rounds, once } = planOf(world);
    const cycle = sum(rounds.map(lengthOf));
    if (!cycle) return {};
    const { moved, last } = records.read(world) ?? {};
    let start = moved
      ? moved.start - sum(rounds.slice(0, moved.round).map(lengthOf))
      : calendar.midnight(world.openTime) + (firstDay - 1) * DAY + hour * HOUR;
    if (now < start) return { next: start };
    if (!once) start += Math.floor((now - start) / cycle) * cycle;
    for (const round of rounds) {
      let phaseEnd = start;
      for (const [phase, length] of round.phases.entries()) {
        phaseEnd += length;
        if (now >= phaseEnd) continue;
        // A round that has begun keeps its id, whatever the plan says now.
        const id = last?.start === start ? last.id : round.id;
        return { period: { id, phase, start, end: start + sum(round.phases), phaseEnd }, next: phaseEnd };
      }
      start += lengthOf(round);
      if (now < start) return { next: start };
    }
    return {};
  }

  return {
    current: world => locate(world).period,
    next: world => locate(world, locate(world).next).period,
    nextChange: world => locate(world).next,
    jobs: (changed, catchUp) => ({
      [name]: {
        catchUp,
        at(world) {
          // The first run comes at once, for the round that the zone is in the middle of.
          const record = records.edit(world);
          const isFirst = !record.started;
          record.started = true;
          return isFirst ? world.now + 1 : locate(world).next;
        },
        run(world) {
          const record = records.edit(world);
          const { last } = record;
          const { period } = locate(world);
          record.last = period;
          if (last?.start !== period?.start || last?.phase !== period?.phase) changed(world, last, period);
        },
      },
    }),
    begin(world, id) {
      const round = planOf(world).rounds.findIndex(one => one.id === id);
      if (round < 0) refuse();
      records.edit(world).moved = { start: world.now, round };
      world.schedule(name, '', world.now);
    },
  };
}
