import { Defeat, ResultBand } from '../../battle/ui/resultWindows';
import { prefab } from '../../engine';
import { TapToClose, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { UI_LostArena } from './UI_LostArena';
import { Versus } from './Versus';

export default prefab(() => (
  <node name="UI_LostArena" use={UI_LostArena}>
    <TapToClose name="bg" shade />
    <column name="root" gap={18} y={30}>
      <Defeat />
      <Versus />
      <ResultBand name="rewards" lines="#A9C0D690" gap={14} padding={{ top: 24, bottom: 28 }}>
        <Text role="scene" text="txt_battle_rewards" />
        <RewardRow name="rewardNode" w={600} iconScale={0.67} />
      </ResultBand>
      <Text role="scene" text="点击任意处关闭" h={70} />
    </column>
  </node>
));
