import { prefab } from '../../engine';
import { Text } from '../../ui/kit';
import { item_bag_choose } from './item_bag_choose';
import { Stepper } from './Stepper';

export default prefab(() => (
  <column name="item_bag_choose" src="ui/card" w={196} h={226} gap={4} padding={{ top: 8 }} use={item_bag_choose}>
    <node name="root" w={116} h={116} />
    <Text name="name" size={24} w={176} h={30} fit="shrink" />
    <Stepper size={52} />
  </column>
));
