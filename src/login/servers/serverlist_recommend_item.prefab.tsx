import { prefab } from '../../engine';
import { ServerCard } from './ServerCard';
import { ServerListRecommendItem } from './ServerListItem';

export default prefab(() => (
  <ServerCard name="serverlist_recommend_item" use={ServerListRecommendItem} w={600} h={110} />
));
