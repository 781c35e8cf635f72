import { EItemId, ESeasonType } from '../../../src/core/Enums';
import type { Feature } from '../../game/Feature';
import { joinedSeason } from './progress';
import { addScore } from './ranks';

/** The goblin season: its score is the crystals that the role spends, wherever it does. */
export const seasonGoblin: Feature = {
  season: {
    types: [ESeasonType.GOBLIN],
    topScore: 90_000,
    record: (_turn, { id }, { score, rewardLevel, specialLevel, gift }) => ({
      spar: { activityId: id, sparCount: score, rewardLevel, specialLevel, gift },
    }),
  },

  on: {
    spent(turn, itemId, count) {
      if (itemId === EItemId.spar && joinedSeason(turn, ESeasonType.GOBLIN)) addScore(turn, count);
    },
  },
};
