import { prefab } from '../../../engine';
import { Text } from '../../../ui/kit';
import { item_pop_crit } from './item_pop';

export default prefab(() => (
  <node name="item_pop_crit" use={item_pop_crit}>
    <Text role="critical" angle={5} />
  </node>
));
