import { prefab } from '../../engine';
import { Bar, Text } from '../../ui/kit';
import { WorldBossStage } from './WorldBossStage';

export default prefab(() => (
  <node name="WorldBossStage" w={540} h={88} use={WorldBossStage}>
    <Bar name="bar_stage" tone="gold" w={470} h={36} x={30} textName="txt_damage" />
    <sprite src="UIMainWin/UI_Mine/chest" w={88} h={88} x={-226} y={4} />
    <Text role="count" size={32} name="txt_stage" x={-226} y={-26} />
  </node>
));
