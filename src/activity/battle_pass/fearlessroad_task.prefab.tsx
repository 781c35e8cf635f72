import { prefab } from '../../engine';
import { BannerTimer, ListPage, OverBanner } from '../shared/ActivityWindow';
import { FearlessRoadTask } from './FearlessRoadTask';

export default prefab(() => (
  <ListPage name="fearlessroad_task" use={FearlessRoadTask} cell="activity_task_cell">
    <OverBanner>
      <BannerTimer template="txt_mine_tips_28" />
    </OverBanner>
  </ListPage>
));
