import { prefab } from '../../engine';
import { giftTab, SeasonWindow } from '../window/SeasonWindow';
import { UI_SeasonPetSchedule } from './petSchedulePages';

export default prefab(() => (
  <SeasonWindow
    name="UI_SeasonPetSchedule"
    use={UI_SeasonPetSchedule}
    tabs={[
      {
        text: 'txt_season_petschedule_tab_01',
        page: 'season_petschedule_reward',
        points: 'SEASON_PET_SCHEDULE_REWARD_TAB',
      },
      { text: 'txt_season_petschedule_tab_02', page: 'season_petschedule', points: 'SEASON_PET_SCHEDULE_TAB' },
      { text: 'txt_season_cardbattle_tab_02', page: 'season_pet_rank' },
      giftTab,
    ]}
  />
));
