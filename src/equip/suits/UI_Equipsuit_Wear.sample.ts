import type { Sample } from '../../gallery/sample';
import { collectExampleSuit } from '../examples';

export default {
  before() {
    collectExampleSuit();
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
