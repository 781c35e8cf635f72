import { prefab } from '../../engine';
import { giftTab, SeasonWindow } from '../window/SeasonWindow';
import { Holdings } from './Holdings';
import { UI_Season_Pet } from './UI_Season_Pet';

export default prefab(() => (
  <SeasonWindow
    name="UI_Season_Pet"
    use={UI_Season_Pet}
    tabs={[
      { text: '远征', page: 'item_season_page_1' },
      { text: '宝库', page: 'item_season_page_2' },
      { text: '排名', page: 'season_rank' },
      { text: '任务', page: 'season_task', points: 'SEASON_TASK_TAB' },
      giftTab,
    ]}
  >
    <Holdings />
  </SeasonWindow>
));
