import { prefab } from '../../engine';
import { RechargeAccumulateContent } from './RechargeAccumulateContent';
import { RechargePage } from './RechargePage';

export default prefab(() => (
  <RechargePage
    name="recharge_accumulate_content"
    use={RechargeAccumulateContent}
    caption="txt_accumulate_tips_03"
    point="ACTIVITY_RECHARGE_NUM_DAILY_REWARD"
  />
));
