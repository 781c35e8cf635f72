import { prefab, whole } from '../../engine';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { item_oneRMBPay_reward_cell } from './item_oneRMBPay_reward_cell';

export default prefab(() => (
  <node name="item_oneRMBPay_reward_cell" w={618} h={150} use={item_oneRMBPay_reward_cell}>
    <node margins={whole}>
      <RewardRow name="root" w={600} iconScale={1} />
    </node>
  </node>
));
