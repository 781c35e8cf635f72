import { prefab } from '../../engine';
import { SeasonRankPage } from '../rank/SeasonRankPage';
import { SeasonTalentBattleRank } from './talentPages';

export default prefab(() => (
  <SeasonRankPage
    name="season_talent_rank"
    use={SeasonTalentBattleRank}
    listTab="txt_season_04"
    tips="txt_season_talent_20"
  />
));
