import { prefab } from '../../engine';
import { item_flyEquip } from './item_flyEquip';

export default prefab(() => (
  <node name="item_flyEquip" use={item_flyEquip}>
    <node name="effect" />
    <sprite name="icon" w={88} h={88} fit="inside" />
  </node>
));
