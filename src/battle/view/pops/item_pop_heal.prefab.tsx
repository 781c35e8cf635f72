import { prefab } from '../../../engine';
import { Text } from '../../../ui/kit';
import { item_pop_heal } from './item_pop';

export default prefab(() => (
  <node name="item_pop_heal" use={item_pop_heal}>
    <Text role="heal" />
  </node>
));
