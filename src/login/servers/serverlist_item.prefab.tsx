import { prefab } from '../../engine';
import { ServerCard } from './ServerCard';
import { ServerListItem } from './ServerListItem';

export default prefab(() => <ServerCard name="serverlist_item" use={ServerListItem} w={420} h={105} />);
