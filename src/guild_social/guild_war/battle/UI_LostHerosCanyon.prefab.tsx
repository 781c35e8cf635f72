import { LostLayout, ResultBand } from '../../../battle/ui/resultWindows';
import { prefab } from '../../../engine';
import { Text } from '../../../ui/kit';
import { RewardRow } from '../../../ui/widgets/RewardRow';
import { FlagsEarned, UI_LostHerosCanyon } from './results';

export default prefab(() => (
  <LostLayout name="UI_LostHerosCanyon" use={UI_LostHerosCanyon}>
    <ResultBand lines="#A9C0D690" gap={12} padding={{ top: 22, bottom: 22 }}>
      <Text role="scene" name="txt_hp" />
      <FlagsEarned />
      <RewardRow name="prizeLayout" w={600} iconScale={0.9} />
    </ResultBand>
  </LostLayout>
));
