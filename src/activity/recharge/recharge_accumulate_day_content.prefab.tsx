import { prefab } from '../../engine';
import { RechargeAccumulateDayContent } from './RechargeAccumulateContent';
import { RechargePage } from './RechargePage';

export default prefab(() => (
  <RechargePage
    name="recharge_accumulate_day_content"
    use={RechargeAccumulateDayContent}
    caption="txt_accumulate_tips_06"
    point="ACTIVITY_RECHARGE_DAY_DAILY_REWARD"
  />
));
