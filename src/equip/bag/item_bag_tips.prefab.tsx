import { prefab } from '../../engine';
import { Text } from '../../ui/kit';
import { item_bag_tips } from './item_bag_tips';

export default prefab(() => (
  <node name="item_bag_tips" w={132} h={160} use={item_bag_tips}>
    <node name="root" y={22} />
    <Text role="count" name="customNum" w={96} h={30} align="right" margins={{ right: 18, top: 80 }} />
    <Text role="note" name="name" size={22} w={130} h={30} fit="shrink" margins={{ bottom: 4 }} />
  </node>
));
