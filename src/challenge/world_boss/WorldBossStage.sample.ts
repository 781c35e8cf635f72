import type { Sample } from '../../gallery/sample';
import { enterSampleBoss } from './sampleBoss';
import { WorldBossStage } from './WorldBossStage';

export default {
  backdrop: 'BattleBG/scene_temple',
  before: () => enterSampleBoss(),
  after: node => node.first(WorldBossStage)!.showDamage(24_650),
} satisfies Sample;
