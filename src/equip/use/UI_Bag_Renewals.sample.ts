import type { Sample } from '../../gallery/sample';
import { fillExampleBag } from '../examples';

export default {
  args: [],
  before() {
    this.args = [fillExampleBag([500, 3])];
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample & { args: unknown[] };
