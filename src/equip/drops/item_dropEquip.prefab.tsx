import { clickOf, prefab } from '../../engine';
import { item_dropEquip } from './item_dropEquip';

export default prefab(() => (
  <button name="item_dropEquip" w={92} h={92} use={item_dropEquip} click={clickOf(item_dropEquip, 'getEquip')}>
    <node name="effect" scale={0.9} />
    <sprite name="icon" w={84} h={84} fit="inside" />
  </button>
));
