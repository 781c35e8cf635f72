import type { Sample } from '../../gallery/sample';
import { fillExampleBag } from '../examples';

export default {
  args: [],
  before() {
    this.args = [fillExampleBag([501, 2])];
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample & { args: unknown[] };
