import { prefab } from '../../../engine';
import { OpenButton } from '../../../ui/kit';
import { ScheduleRewardsPage } from '../../schedule/ScheduleRewardsPage';
import { season_5_reward } from './season5Pages';

export default prefab(() => (
  <ScheduleRewardsPage name="season_5_reward" use={season_5_reward} chestPoints="SEASON_5_SPECIAL_REWARD">
    <OpenButton name="btn_card_call" text="txt_season_cardbattle_08" />
  </ScheduleRewardsPage>
));
