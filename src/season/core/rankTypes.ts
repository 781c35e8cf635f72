import { ESeasonType } from '../../core/Enums';
import { serverproto } from '../../net/schema';

const { RankType } = serverproto;

/** The ranking in which each type of season counts. */
export const rankTypes: Record<ESeasonType, serverproto.RankType> = {
  [ESeasonType.PET_BATTLE]: RankType.RankType_SeasonPet,
  [ESeasonType.CARD_BATTLE]: RankType.RankType_SeasonCardVersus,
  [ESeasonType.GOBLIN]: RankType.RankType_SeasonSpar,
  [ESeasonType.PET_SCHEDULE]: RankType.RankType_SeasonSilver,
  [ESeasonType.SEASON5]: RankType.RankType_SeasonMedusa,
  [ESeasonType.SEASON6]: RankType.RankType_SeasonTalent,
  [ESeasonType.SEASON7]: RankType.RankType_SeasonTalent,
};
