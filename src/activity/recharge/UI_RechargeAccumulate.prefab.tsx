import { prefab } from '../../engine';
import { ActivityWindow } from '../shared/ActivityWindow';
import { UI_RechargeAccumulate } from './UI_RechargeAccumulate';

export default prefab(() => (
  <ActivityWindow
    name="UI_RechargeAccumulate"
    use={UI_RechargeAccumulate}
    title="充值奖励"
    tabs={[
      { text: 'txt_accumulate_tips_01', page: 'recharge_accumulate_content', points: 'ACTIVITY_RECHARGE_NUM' },
      { text: 'txt_accumulate_tips_02', page: 'recharge_accumulate_day_content', points: 'ACTIVITY_RECHARGE_DAY' },
    ]}
  />
));
