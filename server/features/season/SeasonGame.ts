import type { ESeasonType } from '../../../src/core/Enums';
import type { Properties, serverproto } from '../../../src/net/schema';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import type { Amount } from '../items';
import type { Season } from './calendar';

/** What the season core keeps for every type, ready for the type's record. */
export interface SharedFields {
  score: number;
  gift: Properties<serverproto.GiftShopData>;
  task: Properties<serverproto.StageTaskData>[];
  rewardLevel: Record<number, boolean>;
  specialLevel: number;
}

/**
 * The game of a season type: the `season` hook of a feature that has its own requests and listeners.
 * Calendar, score, ranks, schedule rewards, tasks and gift packs are the core's.
 */
export interface SeasonGame {
  types: readonly ESeasonType[];
  /** What the best resident has scored by the end of a season. */
  topScore: number;
  /** The `TaskType` of its task groups, if `SeasonPetTaskCfg` has any. */
  taskType?: number;
  /** Its field of the season notice, such as `{ silver: { … } }`. */
  record(turn: Turn, season: Season, shared: SharedFields): Properties<serverproto.RoleSeasonData>;
  /** The role has entered a season: hands out what it starts with. */
  begin?(turn: Turn, season: Season): void;
  /** What time brings about while the role takes part, as `Feature.settle`. */
  settle?(turn: Turn, season: Season): void;
  /** The season is over, and its state is about to be dropped. The result is mailed to the role. */
  end?(turn: Turn, season: Season): readonly Amount[];
  /** Answers the fight request, which several types share. */
  fight?(turn: Turn, season: Season): Properties<serverproto.SCCardVersusFightAck>;
}

declare module '../../game/Feature' {
  interface Feature {
    season?: SeasonGame;
  }
}

export function gameOf({ game }: World, type: ESeasonType): SeasonGame | undefined {
  return game.features.find(({ season }) => season?.types.includes(type))?.season;
}
