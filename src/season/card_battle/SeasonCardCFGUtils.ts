import { TableHelper } from '../../core/TableHelper';
import { SeasonIns } from '../core/SeasonIns';

/** The bosses of the card battles, one for each round. */
export class SeasonCardCFGUtils {
  static getCFGBySeasonId(seasonId: number) {
    return TableHelper.getTableRows('SeasonCardCfg', seasonId, 'SeasonId').map(({ config }) => config);
  }

  /** Those that pay a reward when they fall. Not every season has any. */
  static getCFGDefeatRewards(seasonId: number) {
    return SeasonCardCFGUtils.getCFGBySeasonId(seasonId).filter(({ DefeatReward }) => DefeatReward);
  }

  /** The boss of a round of the current season. */
  static getCFGById(round: number | undefined) {
    const seasonId = SeasonIns.curSeason?.activityId;
    return seasonId ? SeasonCardCFGUtils.getCFGBySeasonId(seasonId).find(({ Round }) => Round === round) : undefined;
  }
}

/** The weaknesses of those bosses. */
export class SeasonCardWeakCFGUtils {
  static getCFGById(id: number | undefined) {
    return id ? TableHelper.getConfig('SeasonCardWeakCfg', id) : undefined;
  }
}
