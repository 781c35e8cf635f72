import type { Sample } from '../../gallery/sample';
import { collectSampleSuit } from '../samples';

export default {
  before() {
    collectSampleSuit();
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
