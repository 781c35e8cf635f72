import { prefab } from '../../engine';
import { Text } from '../../ui/kit';
import { item_fish_order_task } from './item_fish_order_task';

export default prefab(() => (
  <node name="item_fish_order_task" w={580} h={32} use={item_fish_order_task}>
    <Text name="title" size={24} ax={0} x={-290} maxWidth={490} />
    <Text name="num" size={24} ax={1} x={290} />
  </node>
));
