import { prefab } from '../../engine';
import { SeasonRank } from './SeasonRank';
import { SeasonRankPage } from './SeasonRankPage';

export default prefab(() => <SeasonRankPage name="season_rank" use={SeasonRank} />);
