import { prefab } from '../../engine';
import { giftTab, SeasonWindow } from '../window/SeasonWindow';
import { UI_Season_Goblin } from './UI_Season_Goblin';

export default prefab(() => (
  <SeasonWindow
    name="UI_Season_Goblin"
    use={UI_Season_Goblin}
    tabs={[
      { text: 'txt_season_petschedule_tab_01', page: 'goblin_page_task', points: 'SEASON_GOBLIN_SCHEDULE_TAB' },
      { text: '黑市', page: 'goblin_page_shop', points: 'SEASON_GOBLIN_BLACK_SHOP_TAB' },
      { text: 'txt_season_cardbattle_tab_02', page: 'season_rank' },
      giftTab,
    ]}
  />
));
