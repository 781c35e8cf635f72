import { prefab } from '../../engine';
import { ListPage } from '../shared/ActivityWindow';
import { ActivityCardCallProgress } from './cardCallPages';

export default prefab(() => (
  <ListPage
    name="activity_cardcall_progress"
    use={ActivityCardCallProgress}
    cell="activity_cardcall_progress_cell"
    rowGap={0}
  />
));
