import type { Properties, serverproto } from '../../src/net/schema';
import type { Accounts } from '../account/Accounts';
import type { Faults } from '../debug/Faults';
import type { Connection } from '../net/Connection';
import type { Records, Store } from '../store/Store';
import { GameClock } from './GameClock';
import type { Role } from './Role';
import type { Request } from './requests';
import { Sessions } from './Sessions';
import type { Tables } from './Tables';
import { Turn } from './Turn';
import type { Zones } from './Zones';

/** One part of the game's rules with all requests that belong to it. */
export interface Feature {
  requests?: readonly Request[];
  /** The feature's part of the notice that shows a role after its login. */
  startup?(turn: Turn): Properties<serverproto.SCStartupInfoNtf>;
  /** Sends what follows that notice in messages of its own. */
  afterStartup?(turn: Turn, connection: Connection): void;
  /** The feature's part of the role's base record. */
  base?(turn: Turn): Properties<serverproto.RoleBase>;
  /** What the feature adds to the role's attributes, as pairs of attribute and value. */
  attributes?(role: Role, tables: Tables): Iterable<readonly [number, number]>;
  /** How far a role is with what tasks ask for, by event. Events without a measure are counted as they happen. */
  measures?: Partial<Record<serverproto.TaskEvent, (role: Role, option: number) => number>>;
  /**
   * Items that are no possession but do something as soon as they are given, by item id.
   * All equipment comes under `Res_Equip`.
   */
  receives?: Record<number, (turn: Turn, count: number, itemId: number) => void>;
  /** Counted items whose number the feature shows in a notice of its own. */
  shows?: Record<number, (turn: Turn) => void>;
  /**
   * Does what time has brought about: runs before everything else that happens to a role,
   * and every few seconds while its player is in the game.
   */
  settle?(turn: Turn): void;
  /** Looks at the role after something has happened to it. */
  conclude?(turn: Turn): void;
}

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
  features: readonly Feature[];
  /** Test logins and debug commands are allowed, and these faults can be brought about. */
  faults?: Faults;
  /** Numbers from 0 to below 1. */
  random?: () => number;
}

/** The world: its clock, its roles and who is in it. */
export class Game {
  readonly clock: GameClock;
  readonly sessions = new Sessions();
  readonly store: Store;
  readonly accounts: Accounts;
  readonly tables: Tables;
  readonly zones: Zones;
  readonly features: readonly Feature[];
  readonly faults?: Faults;
  readonly random: () => number;
  readonly roles: Records<Role>;
  readonly members: Records<Member>;
  /** Role ids by zone and name. */
  readonly names: Records<string>;
  /** What the server remembers of itself. */
  readonly numbers: Records<number>;
  /** The rules of all features, see `Feature`. */
  readonly receives: NonNullable<Feature['receives']>;
  readonly shows: NonNullable<Feature['shows']>;
  readonly measures: NonNullable<Feature['measures']>;
  /** Connections that have something to send. */
  readonly unsent = new Set<Connection>();

  constructor({ store, accounts, tables, zones, features, faults, random = Math.random }: GameOptions) {
    this.store = store;
    this.accounts = accounts;
    this.tables = tables;
    this.zones = zones;
    this.features = features;
    this.receives = Object.assign({}, ...features.map(({ receives }) => receives));
    this.shows = Object.assign({}, ...features.map(({ shows }) => shows));
    this.measures = Object.assign({}, ...features.map(({ measures }) => measures));
    this.faults = faults;
    this.random = random;
    this.roles = store.records('roles');
    this.members = store.records('members');
    this.names = store.records('names');
    this.numbers = store.records('numbers');
    this.clock = new GameClock(this.numbers.get('clockOffset'));
  }

  /** Stores all that `work` changes, and then lets the clients know. */
  commit<T>(work: () => T): T {
    let result: T;
    try {
      result = this.store.transaction(work);
    } catch (error) {
      // What these clients were to hear has not happened.
      for (const connection of this.unsent) connection.cut();
      this.unsent.clear();
      throw error;
    }
    for (const connection of this.unsent) connection.flush();
    this.unsent.clear();
    return result;
  }

  /** Does something to a role, in the game or not, within a `commit`. When `work` throws, the role stays as it was. */
  act<T>(roleId: string, work: (turn: Turn) => T, sequence = 0): T {
    return this.store.transaction(() =>
      this.roles.change(roleId, role => {
        const turn = new Turn(this, role);
        for (const feature of this.features) feature.settle?.(turn);
        const result = work(turn);
        this.conclude(turn);
        const connection = this.sessions.ofRole(roleId)?.connection;
        if (connection) turn.report(connection, sequence);
        return result;
      }),
    );
  }

  /** Lets the features draw their conclusions from what has happened to a role. */
  conclude(turn: Turn): void {
    for (const feature of this.features) feature.conclude?.(turn);
  }

  /** Lets time do its work on the roles that are in the game. */
  settle(): void {
    this.sessions.sweep();
    for (const { roleId, connection } of [...this.sessions.all]) {
      if (!roleId || !connection) continue;
      try {
        this.commit(() => this.act(roleId, () => {}));
      } catch (error) {
        console.error(`Time could not do its work on the role ${roleId}`, error);
      }
    }
  }

  /** Puts the clock forward or back by some milliseconds. It stays so after a restart. */
  moveClock(milliseconds: number): void {
    this.clock.offset += milliseconds;
    this.commit(() => this.numbers.set('clockOffset', this.clock.offset));
    this.settle();
  }

  member(openId: string, zone: number): Member | undefined {
    return this.members.get(`${zone}/${openId}`);
  }
}
