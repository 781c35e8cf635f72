import { prefab } from '../../engine';
import { Bar, Text } from '../../ui/kit';
import { LootDropNpcHpCtrl } from './LootDropNpcHpCtrl';

export default prefab(() => (
  <node name="npc_role_hp" use={LootDropNpcHpCtrl}>
    <Text role="sceneSmall" name="txt_name" y={26} />
    <Bar name="progress" tone="red" progress={1} w={150} h={22} />
  </node>
));
