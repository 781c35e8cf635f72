import type { Properties, serverproto } from '../../src/net/schema';
import type { Connection } from '../net/Connection';
import type { Listeners } from './events';
import type { Goods } from './goods';
import type { Job } from './Jobs';
import type { Outfit, Resident } from './Resident';
import type { Role } from './Role';
import type { Request } from './requests';
import type { Tables } from './Tables';
import type { Turn } from './Turn';
import type { World } from './World';

/** How a feature keeps a whole class of items. */
export interface Holder {
  /** Sends the feature's notice after a count has changed. */
  show(turn: Turn): void;
  /** With `add`, for items that the feature stores itself. Without the two, the count lies in `counts`. */
  owned?(role: Role, itemId: number): number;
  /** `count` is negative for a payment, which has been checked against `owned`. */
  add?(turn: Turn, itemId: number, count: number): void;
  /** How many more items of the class the role can take. A mail with more of them cannot be claimed. */
  room?(turn: Turn): number;
}

/** One part of the game's rules with all requests that belong to it. `docs/server.md` has examples. */
export interface Feature {
  requests?: readonly Request[];
  /** The function (`FunUnlockCfg`) that must be open for its requests; see `alwaysOpen` and `whenOpen`. */
  unlock?: number;
  /** Commands of the debug window. Their arguments have been checked to be whole numbers from 0. */
  commands?: Record<string, (turn: Turn, numbers: number[]) => unknown>;
  /** Commands of the debug window that read their arguments themselves. */
  textCommands?: Record<string, (turn: Turn, words: string[]) => unknown>;

  /** The feature's part of the notice that shows a role after its login. Two features may share a record of it. */
  startup?(turn: Turn): Properties<serverproto.SCStartupInfoNtf>;
  /** Sends what follows that notice in messages of its own. */
  afterStartup?(turn: Turn, connection: Pick<Connection, 'push'>): void;
  /** The feature's part of the role's base record. */
  base?(turn: Turn): Properties<serverproto.RoleBase>;
  /** What the feature adds to the role's attributes, as pairs of attribute and value. */
  attributes?(role: Role, tables: Tables): Iterable<readonly [number, number]>;
  /** Pairs of privilege and value. Of one feature the highest value counts; those of several features add up. */
  privileges?(role: Role, tables: Tables): Iterable<readonly [number, number]>;
  /** The privilege cards, which travel in the same record as the values. */
  privilegeCards?(turn: Turn): Properties<serverproto.PrivilegeCard>[];

  /** How far a role is with what tasks ask for, by event. Events without a measure are counted as they happen. */
  measures?: Partial<Record<serverproto.TaskEvent, (role: Role, option: number) => number>>;
  /** Listens to what happens to a role in any feature. */
  on?: Listeners;
  /**
   * Items that are not kept but do something as soon as they are given, by item id.
   * All equipment comes under `Res_Equip`.
   */
  receives?: Record<number, (turn: Turn, count: number, itemId: number) => void>;
  /** Counted items whose number the feature shows in a notice of its own, by item id. */
  shows?: Record<number, (turn: Turn) => void>;
  /** Whole classes of items that the feature shows or stores, by `ResType`. */
  holds?: Record<number, Holder>;
  /** What the feature sells for money, by `PayGoodsType`. */
  goods?: Record<number, Goods>;

  /** The feature's fields of what lists, battles and the detail popup know of a role or a resident. Read only. */
  brief?(role: Role, world: World): Properties<serverproto.PlayerBriefInfo>;
  fight?(role: Role, world: World): Properties<serverproto.PlayerFightInfo>;
  detail?(role: Role, world: World): Properties<serverproto.OtherPlayerDetailInfo>;
  /** Fills the feature's `part` of a resident's role as a player of that level would have it. */
  resident?(role: Role, outfit: Outfit): void;
  /**
   * A resident whose level suits the feature's `unlock` comes by, four times a day, and may act in it.
   * A refusal undoes that one visit.
   */
  live?(world: World, resident: Resident): void;

  /** The player has logged in or reconnected, and is about to be shown the role. */
  online?(turn: Turn): void;
  /**
   * The first work on a role after five o'clock, whether its player is there or not.
   * `daysPassed` is 1 after one night, and 0 for a new role.
   */
  newDay?(turn: Turn, daysPassed: number): void;
  /** The same after five o'clock on Monday, and for a new role. Runs before `newDay`. */
  newWeek?(turn: Turn): void;
  /**
   * Does what time has brought about: runs before everything else that happens to a role, after a purchase,
   * and every few seconds while its player is in the game. Keep it cheap.
   */
  settle?(turn: Turn): void;
  /** Looks at the role after something has happened to it. */
  conclude?(turn: Turn): void;

  /** Work at a given time, also with nobody online, by name. */
  jobs?: Record<string, Job>;
  /** Fills a zone's shared records. Runs once for each zone, at the first login there. */
  populate?(world: World): void;
}

/** All features by their names, in the order in which their hooks run. */
export type Features = Readonly<Record<string, Feature>>;
