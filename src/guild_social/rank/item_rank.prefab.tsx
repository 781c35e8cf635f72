import { prefab } from '../../engine';
import { item_rank } from './item_rank';
import { RankRow } from './RankRows';

export default prefab(() => <RankRow name="item_rank" use={item_rank} />);
