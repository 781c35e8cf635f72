import { prefab } from '../../engine';
import { SeasonRankPage } from '../rank/SeasonRankPage';
import { SeasonCardBattleRank } from './SeasonCardBattleRank';

export default prefab(() => (
  <SeasonRankPage name="season_cardbattle_rank" use={SeasonCardBattleRank} tips="txt_season_cardbattle_20" />
));
