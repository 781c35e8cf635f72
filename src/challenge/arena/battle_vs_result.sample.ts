import type { Sample } from '../../gallery/sample';
import { battle_vs_result } from './battle_vs_result';
import { enterSampleArena, sampleResult } from './sampleArena';

export default {
  backdrop: 'BattleBG/bg_arena',
  before: enterSampleArena,
  after: node => node.first(battle_vs_result)!.bindData(sampleResult(14, -7), '7'),
} satisfies Sample;
