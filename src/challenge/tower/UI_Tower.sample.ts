import { BattleMode, EBattleMode } from '../../battle/BattleMode';
import type { Sample } from '../../gallery/sample';
import { enterSampleTower } from './sampleTower';

export default {
  async before() {
    enterSampleTower(60);
    await BattleMode.Enter(EBattleMode.TOWER);
  },
} satisfies Sample;
