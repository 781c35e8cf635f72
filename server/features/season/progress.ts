import type { ESeasonType } from '../../../src/core/Enums';
import { serverproto } from '../../../src/net/schema';
import type { Purchases } from '../../game/limits';
import { part } from '../../game/Role';
import { refuse } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import type { Season } from './calendar';

/** What a role has done in one season. */
export interface Progress {
  season: Season;
  score: number;
  /** The claimed rows of the schedule, and the last row of the last tab whose chest was opened. */
  claimed: number[];
  specialLevel: number;
  /** By pack. */
  bought: Purchases;
  /** The state of the season's game; see `seasonState`. */
  states: Record<string, object>;
}

export const participationOf = part<{
  progress?: Progress;
  /** The start of the last season that the role entered. */
  lastStart: number;
  /** The season and status of which the client was told last. */
  announced: string;
}>('season', () => ({ lastStart: 0, announced: '' }));

/** The season in which the role takes part, if it is of one of these types; without types, of any. */
export function joinedSeason({ role }: Pick<Turn, 'role'>, ...types: ESeasonType[]): Season | undefined {
  const season = participationOf(role).progress?.season;
  return season && (!types.length || types.includes(season.type)) ? season : undefined;
}

/** The same for requests, which are refused without it. */
export function requireSeason(turn: Turn, ...types: ESeasonType[]): Season {
  return joinedSeason(turn, ...types) ?? refuse(serverproto.ErrorCode.ERROR_SEASON_NOT_OPEN);
}

export function progressOf({ role }: Turn): Progress {
  return participationOf(role).progress ?? refuse(serverproto.ErrorCode.ERROR_SEASON_NOT_OPEN);
}

/** A role's state that lasts for one season. Asking for it outside a season refuses the request. */
export function seasonState<T extends object>(name: string, first: (turn: Turn, season: Season) => T) {
  return (turn: Turn): T => {
    const { states, season } = progressOf(turn);
    states[name] ??= first(turn, season);
    return states[name] as T;
  };
}
