import type { Sample } from '../../gallery/sample';
import { collectSampleSuit } from '../samples';

export default {
  before() {
    collectSampleSuit().usedSuitId = 1;
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
