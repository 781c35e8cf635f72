import type { Sample } from '../../gallery/sample';
import { enterSampleTower } from './sampleTower';
import { TowerData } from './TowerData';

const args: unknown[] = [];

export default {
  args,
  before() {
    enterSampleTower(41, [65, 21, 172]);
    args[0] = TowerData.Instance.offers[0];
  },
} satisfies Sample;
