import { prefab } from '../../engine';
import { Bar, Text } from '../../ui/kit';
import { LootDropNpcHpCtrl } from './LootDropNpcHpCtrl';

const w = 160;
const h = 24;

export default prefab(() => (
  <node name="npc_role_hp" use={LootDropNpcHpCtrl} layer="LOOT_NPC">
    <Text role="sceneSmall" name="txt_name" y={28} />
    <Bar name="lost" tone="gold" progress={1} w={w} h={h} />
    <progress name="progress" w={w} h={h} progress={1}>
      <sprite name="bar" src="ui/bar_red" ax={0} x={4 - w / 2} w={w - 8} h={h - 8} />
    </progress>
  </node>
));
