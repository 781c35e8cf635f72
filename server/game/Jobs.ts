import type { Records } from '../store/Store';
import { calendar, type TimeOfDay } from './calendar';
import type { Game } from './Game';
import { Refusal } from './requests';
import { World } from './World';

/** Work on a zone at a given time. Without `at` it runs when `world.schedule` says. */
export interface Job {
  /** Makes the job recur: at a time of the day or week, or at the next time after `world.now` that a function gives. */
  at?: TimeOfDay | ((world: World) => number | undefined);
  /** A recurring job leaves out the times that lie more than this many milliseconds back. By default it misses none. */
  catchUp?: number;
  /** A refusal undoes the run without being logged. */
  mayRefuse?: boolean;
  /** Splits each time's work: `run` is called for each of these keys, as a unit of work of its own. */
  keys?(world: World): string[];
  run(world: World, key: string): void;
}

interface Entry {
  zone: number;
  name: string;
  key: string;
}

const TIME_DIGITS = 15;
const idOf = ({ zone, name, key }: Entry) => `${zone}/${name}/${key}`;

/**
 * The stored queue of jobs. A local server is off most of the time, so catching up is the normal case: due jobs run
 * before any other work, in the order of their times, each once and as a unit of work of its own.
 */
export class Jobs {
  /** By time and id, so that the first key is due first. */
  private readonly queue: Records<Entry>;
  /** The key in the queue, by id. */
  private readonly index: Records<string>;
  /** Nothing is due before this time. It may be too early, never too late. */
  private earliest = 0;

  constructor(
    private readonly game: Game,
    private readonly jobs: Record<string, Job | undefined>,
  ) {
    this.queue = game.store.records('jobQueue');
    this.index = game.store.records('jobIndex');
  }

  schedule(entry: Entry, time: number): void {
    if (!this.jobs[entry.name]) throw new Error(`No feature has a job ${entry.name}`);
    if (!Number.isSafeInteger(Math.ceil(time))) throw new RangeError(`The job ${entry.name} needs a time, not ${time}`);
    this.cancel(entry);
    const place = `${String(Math.ceil(time)).padStart(TIME_DIGITS, '0')}/${idOf(entry)}`;
    this.queue.set(place, entry);
    this.index.set(idOf(entry), place);
    this.earliest = Math.min(this.earliest, time);
  }

  isScheduled(entry: Entry): boolean {
    return this.index.get(idOf(entry)) !== undefined;
  }

  cancel(entry: Entry): void {
    const place = this.index.get(idOf(entry));
    if (!place) return;
    this.queue.delete(place);
    this.index.delete(idOf(entry));
  }

  /** Puts the recurring jobs of a zone into the queue unless they are there. */
  start(world: World): void {
    for (const [name, job] of Object.entries(this.jobs)) {
      const entry = { zone: world.zone, name, key: '' };
      if (job?.at && !this.isScheduled(entry)) this.recur(world, entry, job);
    }
  }

  mayBeDue(now: number): boolean {
    return now >= this.earliest;
  }

  /** After a failed commit, jobs that ran are in the queue again. */
  forgetEarliest(): void {
    this.earliest = 0;
  }

  /** Runs all that is due, within a `commit`. */
  catchUp(now: number): void {
    while (this.mayBeDue(now)) {
      const place = this.queue.firstKey();
      this.earliest = place ? Number(place.slice(0, TIME_DIGITS)) : Number.POSITIVE_INFINITY;
      if (place && this.mayBeDue(now)) this.run(this.queue.get(place)!, this.earliest, now);
    }
  }

  private run(entry: Entry, due: number, now: number): void {
    this.cancel(entry);
    const job = this.jobs[entry.name];
    if (!job) return;
    const attempt = (time: number, work: (world: World) => void, key = entry.key) => {
      try {
        this.game.transact(time, unit => work(new World(unit, entry.zone)));
      } catch (error) {
        if (!(job.mayRefuse && error instanceof Refusal))
          console.error(`The job ${idOf({ ...entry, key })} failed`, error);
      }
    };
    const oldest = job.at && job.catchUp !== undefined ? now - job.catchUp : due;
    if (due >= oldest) {
      let keys = job.keys ? [] : [entry.key];
      if (job.keys) attempt(due, world => (keys = job.keys!(world)));
      for (const key of keys) attempt(due, world => job.run(world, key), key);
    }
    // Apart from the run, so that one failure does not end the series.
    if (job.at && !entry.key) attempt(Math.max(due, oldest), world => this.recur(world, entry, job));
  }

  private recur(world: World, entry: Entry, { at }: Job): void {
    const next = typeof at === 'function' ? at(world) : at && calendar.next(at, world.now);
    if (next === undefined) return;
    if (next <= world.now) throw new RangeError(`The next time of ${entry.name} must be after ${world.now}: ${next}`);
    this.schedule(entry, next);
  }
}
