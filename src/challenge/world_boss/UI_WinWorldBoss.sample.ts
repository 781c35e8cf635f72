import type { Sample } from '../../gallery/sample';
import { enterSampleBoss } from './sampleBoss';

const reward = [
  [10, 22],
  [9, 840],
  [2, 11],
  [4, 20],
].map(([key, value]) => ({ key, value }));

export default {
  args: ['init', { reward, damage: '48260', shield: '-0.12%', score: '0' }],
  backdrop: 'BattleBG/scene_temple',
  before: () => enterSampleBoss(),
} satisfies Sample;
