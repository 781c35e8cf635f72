import { prefab } from '../../engine';
import { OpenButton } from '../../ui/kit';
import { ScheduleRewardsPage } from '../schedule/ScheduleRewardsPage';
import { season_6_reward } from './talentPages';

export default prefab(() => (
  <ScheduleRewardsPage name="season_6_reward" use={season_6_reward}>
    <OpenButton name="btn_card_call" text="专精获取" />
  </ScheduleRewardsPage>
));
