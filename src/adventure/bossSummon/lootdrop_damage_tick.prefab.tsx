import { prefab } from '../../engine';
import { Text } from '../../ui/kit';
import { LootDropDamageTick } from './LootDropDamageTick';

export default prefab(() => (
  <node name="lootdrop_damage_tick" use={LootDropDamageTick}>
    <sprite src="Common/ic_res_stamina" w={30} h={30} x={-16} />
    <Text role="count" size={30} name="txt_damage" x={16} />
  </node>
));
