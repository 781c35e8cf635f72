import { prefab } from '../../../engine';
import { giftTab, SeasonWindow } from '../../window/SeasonWindow';
import { UI_SeasonNaga } from './season5Pages';

export default prefab(() => (
  <SeasonWindow
    name="UI_SeasonNaga"
    use={UI_SeasonNaga}
    tabs={[
      { text: 'txt_season_petschedule_tab_01', page: 'season_5_reward', points: 'SEASON_5_REWARD_TAB' },
      { text: 'txt_season_cardbattle_tab_01', page: 'season_5_cardbattle', points: 'SEASON_5_BATTLE_TAB' },
      { text: 'txt_season_cardbattle_tab_02', page: 'season_cardbattle_rank' },
      giftTab,
    ]}
  />
));
