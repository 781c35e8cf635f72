import { prefab } from '../../engine';
import { HealthBar, Text } from '../../ui/kit';
import { LootDropNpcHpCtrl } from './LootDropNpcHpCtrl';

export default prefab(() => (
  <node name="npc_role_hp" use={LootDropNpcHpCtrl} layer="LOOT_NPC">
    <Text role="sceneSmall" name="txt_name" y={28} />
    <HealthBar name="progress" enemy w={160} h={24} />
  </node>
));
