import { prefab } from '../../engine';
import { Text } from '../../ui/kit';
import { item_bag_choose } from './item_bag_choose';
import { Stepper } from './Stepper';

export default prefab(() => (
  <row
    name="item_bag_choose_big"
    src="ui/card"
    w={604}
    h={138}
    gap={14}
    padding={{ left: 12, right: 18 }}
    use={item_bag_choose}
  >
    <node name="root" w={116} h={116} />
    <Text name="name" size={29} w={200} h={76} grow align="left" fit="shrink" />
    <Stepper size={64} />
  </row>
));
