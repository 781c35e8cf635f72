import type { Accounts } from '../account/Accounts';
import type { Faults } from '../debug/Faults';
import type { Connection } from '../net/Connection';
import type { Records, Store } from '../store/Store';
import { joinClaims } from './claims';
import { type Command, commandsOf } from './commands';
import type { Feature, Features, Holder } from './Feature';
import { GameClock } from './GameClock';
import type { Goods } from './goods';
import { Jobs } from './Jobs';
import { Replies } from './Replies';
import type { Role } from './Role';
import { Sessions } from './Sessions';
import type { Tables } from './Tables';
import type { Turn } from './Turn';
import { UnitOfWork } from './UnitOfWork';
import { World } from './World';
import type { Zones } from './Zones';

/** One table of all features, joined. */
type Joined<Hook extends 'receives' | 'shows'> = Record<number, NonNullable<Feature[Hook]>[number] | undefined>;

/** What an account has in a zone, also before it has a role there. */
export interface Member {
  roleId?: string;
  /** Short texts that the client wants kept. */
  flags: Record<string, string>;
  /** Milliseconds since 1970. */
  lastLogin: number;
}

export interface GameOptions {
  store: Store;
  accounts: Accounts;
  tables: Tables;
  zones: Zones;
  features: Features;
  /** Test logins and debug commands are allowed, and these faults can be caused. */
  faults?: Faults;
  /** Numbers from 0 to below 1. */
  random?: () => number;
  /** False leaves the zones to real players. */
  residents?: boolean;
}

const RESIDENTS = 200;
/** The year 2100. */
const LATEST_TIME = 4_102_444_800_000;

/** The world: its clock, its roles and who is in it. */
export class Game {
  readonly clock: GameClock;
  readonly sessions = new Sessions();
  readonly replies: Replies;
  readonly store: Store;
  readonly accounts: Accounts;
  readonly tables: Tables;
  readonly zones: Zones;
  readonly features: readonly Feature[];
  readonly featuresByName: Features;
  readonly jobs: Jobs;
  readonly faults?: Faults;
  readonly random: () => number;
  /** Residents of each zone. */
  readonly residentCount: number;
  readonly roles: Records<Role>;
  readonly members: Records<Member>;
  /** Records of the zones, see `shared`. */
  readonly shared: Records<object>;
  /** Role ids by zone and name. */
  readonly names: Records<string>;
  /** What the server remembers of itself. */
  readonly numbers: Records<number>;
  /** The rules of all features, see `Feature`. */
  readonly receives: Joined<'receives'>;
  readonly shows: Joined<'shows'>;
  readonly holds: Record<number, Holder | undefined>;
  readonly goods: Record<number, Goods | undefined>;
  readonly commands: Record<string, Command | undefined>;
  readonly measures: NonNullable<Feature['measures']>;
  /** Connections that have something to send. */
  readonly unsent = new Set<Connection>();
  private running: UnitOfWork | undefined;

  constructor({
    store,
    accounts,
    tables,
    zones,
    features,
    faults,
    random = Math.random,
    residents = true,
  }: GameOptions) {
    this.store = store;
    this.accounts = accounts;
    this.tables = tables;
    this.zones = zones;
    this.featuresByName = features;
    this.features = Object.values(features);
    this.receives = joinClaims(features, 'Receiving the item', ({ receives }) => receives);
    this.shows = joinClaims(features, 'Showing the item', ({ shows }) => shows);
    this.holds = joinClaims(features, 'The item class', ({ holds }) => holds);
    this.measures = joinClaims(features, 'The measure of the task event', ({ measures }) => measures);
    this.goods = joinClaims(features, 'The pay shop', ({ goods }) => goods);
    this.commands = joinClaims(features, 'The debug command', commandsOf);
    this.jobs = new Jobs(
      this,
      joinClaims(features, 'The job', ({ jobs }) => jobs),
    );
    this.replies = new Replies(store);
    this.shared = store.records('shared');
    this.faults = faults;
    this.random = random;
    this.residentCount = residents ? RESIDENTS : 0;
    this.roles = store.records('roles');
    this.members = store.records('members');
    this.names = store.records('names');
    this.numbers = store.records('numbers');
    this.clock = new GameClock(this.numbers);
  }

  /** Stores all that `work` changes, and then lets the clients know. */
  commit<T>(work: () => T): T {
    let result: T;
    try {
      result = this.store.transaction(() => {
        this.clock.store();
        return work();
      });
    } catch (error) {
      // What these clients were to hear has not happened.
      for (const connection of this.unsent) connection.cut();
      this.unsent.clear();
      this.jobs.forgetEarliest();
      throw error;
    }
    for (const connection of this.unsent) connection.flush();
    this.unsent.clear();
    return result;
  }

  /** Does something to a role, in the game or not, within a `commit`. When `work` throws, nothing has happened. */
  act<T>(roleId: string, work: (turn: Turn) => T): T {
    return this.inUnit(unit => work(unit.turnOf(roleId)));
  }

  /** The same for a zone. */
  actInZone<T>(zone: number, work: (world: World) => T): T {
    return this.inUnit(unit => work(new World(unit, zone)));
  }

  /** Runs one unit of work at a given time. */
  transact<T>(now: number, work: (unit: UnitOfWork) => T): T {
    const unit = new UnitOfWork(this, now);
    this.running = unit;
    try {
      return this.store.transaction(() => {
        const result = work(unit);
        unit.finish();
        return result;
      });
    } finally {
      this.running = undefined;
    }
  }

  /** Joins the running unit of work, or starts one after the jobs that are due. */
  private inUnit<T>(work: (unit: UnitOfWork) => T): T {
    if (this.running) return work(this.running);
    const now = this.clock.now();
    this.jobs.catchUp(now);
    return this.transact(now, work);
  }

  /** Runs the jobs that are due, for times when no request does. */
  runJobs(): void {
    const now = this.clock.now();
    if (!this.jobs.mayBeDue(now)) return;
    try {
      this.commit(() => this.jobs.catchUp(now));
    } catch (error) {
      console.error('Jobs could not be stored', error);
    }
  }

  /** Lets the features draw their conclusions from what has happened to a role. */
  conclude(turn: Turn): void {
    for (const feature of this.features) feature.conclude?.(turn);
  }

  /** Lets time do its work on the roles that are in the game. */
  settle(): void {
    this.sessions.sweep();
    this.runJobs();
    for (const { roleId, connection } of [...this.sessions.all]) {
      if (!roleId || !connection) continue;
      try {
        this.commit(() => this.act(roleId, () => {}));
      } catch (error) {
        console.error(`Settling the role ${roleId} failed`, error);
      }
    }
  }

  /** Puts the clock forward or back by some milliseconds. It stays so after a restart. */
  moveClock(milliseconds: number): void {
    const time = this.clock.now() + milliseconds;
    if (typeof milliseconds !== 'number' || !(time > 0 && time < LATEST_TIME)) {
      throw new RangeError(`The clock cannot be moved by ${milliseconds} milliseconds`);
    }
    this.commit(() => this.clock.move(Math.round(milliseconds)));
    this.settle();
  }

  member(openId: string, zone: number): Member | undefined {
    return this.members.get(`${zone}/${openId}`);
  }
}
