import type { Random } from './chance';
import type { Tables } from './Tables';

/** A player made up by the server, so that arena, guild and ranks can be played alone. */
export interface Resident {
  readonly uid: string;
  /** From 0; the lower, the stronger as a rule. */
  readonly number: number;
  readonly name: string;
  /** Grows with the age of the zone. */
  readonly level: number;
  /** A lasting number from 0 to below 1, to make residents of one level differ. */
  readonly luck: number;
}

/** What a feature has to go by when it equips a resident's role. */
export interface Outfit {
  tables: Tables;
  level: number;
  /** Seeded by the resident and the feature, so that the same choices come each time. */
  random: Random;
}
