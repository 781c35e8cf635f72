import type { Sample } from '../../gallery/sample';
import { collectExampleSuit } from '../examples';

export default {
  before() {
    collectExampleSuit().usedSuitId = 1;
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
