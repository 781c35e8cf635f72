import { prefab } from '../../engine';
import { Text } from '../../ui/kit';
import { Bubble } from './Bubble';
import { item_textBubble } from './item_textBubble';

export default prefab(() => (
  <node name="item_textBubble" use={item_textBubble}>
    <Bubble name="bg" side={0} y={8}>
      <Text name="lb_txt" size={23} w={240} fit="wrap" align="left" />
    </Bubble>
  </node>
));
