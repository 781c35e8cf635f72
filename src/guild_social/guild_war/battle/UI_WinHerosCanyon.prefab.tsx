import { ResultBand, WinLayout } from '../../../battle/ui/resultWindows';
import { prefab } from '../../../engine';
import { Text } from '../../../ui/kit';
import { FlagsEarned, UI_WinHerosCanyon } from './results';

export default prefab(() => (
  <WinLayout name="UI_WinHerosCanyon" use={UI_WinHerosCanyon} rewardTitle="战斗奖励">
    <ResultBand gap={12} padding={{ top: 22, bottom: 22 }}>
      <Text role="scene" text="txt_heros_canyon_40" />
      <FlagsEarned />
    </ResultBand>
  </WinLayout>
));
