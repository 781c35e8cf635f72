import { prefab } from '../../engine';
import { Badge, OpenButton, Text } from '../../ui/kit';
import { ScheduleRewardsPage } from '../schedule/ScheduleRewardsPage';
import { SeasonPetScheduleReward } from './petSchedulePages';

export default prefab(() => (
  <ScheduleRewardsPage
    name="season_petschedule_reward"
    use={SeasonPetScheduleReward}
    chestPoints="SEASON_PET_SCHEDULE_SPECIAL_REWARD"
  >
    <column src="ui/pill_night" w={250} padding={{ top: 8, bottom: 10 }}>
      <Text role="pill" size={23} text="txt_season_petschedule_tips_09" />
    </column>
    <OpenButton name="btn_score_exchange" textName="txt_soul" w={250}>
      <Badge of="SEASON_PET_SCHEDULE_SOUL_SCORE_EXCHANGE" />
    </OpenButton>
  </ScheduleRewardsPage>
));
