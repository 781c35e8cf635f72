import { prefab } from '../../engine';
import { ActivityWindow } from '../shared/ActivityWindow';
import { UI_FearlessRoad } from './UI_FearlessRoad';

export default prefab(() => (
  <ActivityWindow
    name="UI_FearlessRoad"
    use={UI_FearlessRoad}
    title="无畏之路"
    tabs={[
      { text: 'txt_fearless_tab_1', page: 'fearlessroad_pass_month', points: 'ACTIVITY_PASS_MONTH' },
      { text: 'txt_fearless_tab_2', page: 'fearlessroad_pass_week', points: 'ACTIVITY_PASS_WEEK' },
      { text: 'txt_fearless_tab_3', page: 'fearlessroad_task', points: 'ACTIVITY_TASK' },
      { text: 'txt_fearless_tab_4', page: 'fearlessroad_signin', points: 'ACTIVITY_SIGNIN' },
      { text: 'txt_fearless_tab_5', page: 'fearlessroad_gift', points: 'ACTIVITY_GIFT' },
    ]}
  />
));
