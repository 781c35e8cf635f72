import { ResultBand, WinLayout } from '../../battle/ui/resultWindows';
import { type Element, prefab } from '../../engine';
import { colors, Text } from '../../ui/kit';
import { UI_WinWorldBoss } from './UI_WinWorldBoss';

function Line({ name, caption = '' }: { name: string; caption?: string }): Element {
  return (
    <row w={480} h={44}>
      <Text role="scene" size={30} name={`${name}_caption`} text={caption} />
      <node grow h={10} />
      <Text role="scene" size={34} color={colors.shine} name={name} />
    </row>
  );
}

export default prefab(() => (
  <WinLayout name="UI_WinWorldBoss" use={UI_WinWorldBoss}>
    <ResultBand gap={10} padding={{ top: 24, bottom: 26 }}>
      <Line name="txt_damage" caption="txt_worldboss_battle_damage" />
      <Line name="txt_shield" />
      <Line name="txt_score" caption="txt_worldboss_battle_anger_contribute" />
      <Text role="sceneSmall" color="#FF9B85" name="txt_tips" />
    </ResultBand>
  </WinLayout>
));
