import { prefab } from '../../engine';
import { giftTab, SeasonWindow } from '../window/SeasonWindow';
import { UI_SeasonCardBattle } from './UI_SeasonCardBattle';

export default prefab(() => (
  <SeasonWindow
    name="UI_SeasonCardBattle"
    use={UI_SeasonCardBattle}
    tabs={[
      { text: 'txt_season_cardbattle_tab_01', page: 'season_cardbattle', points: 'SEASON_CARD_BATTLE_TAB' },
      { text: 'txt_season_cardbattle_tab_02', page: 'season_cardbattle_rank' },
      { text: 'txt_season_cardbattle_tab_03', page: 'season_task', points: 'SEASON_TASK_TAB' },
      giftTab,
    ]}
  />
));
