import { prefab } from '../../engine';
import { SeasonRankPage } from '../rank/SeasonRankPage';
import { SeasonPetRank } from './petSchedulePages';

export default prefab(() => (
  <SeasonRankPage name="season_pet_rank" use={SeasonPetRank} listTab="txt_season_04" tips="txt_season4_tips_01" />
));
