import { prefab } from '../../engine';
import { TaskRow } from '../../ui/widgets/TaskRow';
import { RechargeAccumulateItem } from './RechargeAccumulateItem';

export default prefab(() => (
  <TaskRow name="recharge_accumulate_item" use={RechargeAccumulateItem} h={162} doneText="已完成" />
));
