import type { Sample } from '../../gallery/sample';
import { enterSampleBoss } from './sampleBoss';
import { WorldBossEncourageConfirmContent } from './WorldBossEncourageConfirmContent';

export default {
  backdrop: 'ui/panel',
  before: () => enterSampleBoss(true),
  after: node => node.first(WorldBossEncourageConfirmContent)!.Show(),
} satisfies Sample;
