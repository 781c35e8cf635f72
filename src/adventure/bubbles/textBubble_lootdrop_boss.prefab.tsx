import { prefab } from '../../engine';
import { RichText } from '../../ui/kit';
import { Bubble } from './Bubble';
import { textBubble_lootdrop_boss } from './textBubble_lootdrop_boss';

export default prefab(() => (
  <node name="textBubble_lootdrop_boss" use={textBubble_lootdrop_boss}>
    <Bubble name="root" side={1} y={52}>
      <RichText name="txt" size={23} />
    </Bubble>
  </node>
));
