import { prefab } from '../../../engine';
import { Text } from '../../../ui/kit';
import { item_pop_hit } from './item_pop';

export default prefab(() => (
  <node name="item_pop_hit" use={item_pop_hit}>
    <Text role="hit" />
  </node>
));
