import type { Sample } from '../../gallery/sample';
import { enterSampleArena, sampleResult } from './sampleArena';

export default {
  args: ['initVs', sampleResult(-4, 0), '7', false],
  backdrop: 'BattleBG/bg_arena',
  before: enterSampleArena,
} satisfies Sample;
