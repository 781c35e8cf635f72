import { prefab } from '../../engine';
import { giftTab, SeasonWindow } from '../window/SeasonWindow';
import { UI_Season_Talent } from './talentPages';

export default prefab(() => (
  <SeasonWindow
    name="UI_Season_Talent"
    use={UI_Season_Talent}
    tabs={[
      { text: 'txt_season_petschedule_tab_01', page: 'season_6_reward', points: 'SEASON_6_REWARD_TAB' },
      { text: '训练木桩', page: 'item_season6_talentBattle', points: 'SEASON_6_TALENT_TAB' },
      { text: 'txt_season_cardbattle_tab_02', page: 'season_talent_rank' },
      giftTab,
    ]}
  />
));
