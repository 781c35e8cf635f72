import type { Sample } from '../../gallery/sample';
import { fillSampleBag } from '../samples';

export default {
  args: [],
  before() {
    this.args = [fillSampleBag([802, 6])];
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample & { args: unknown[] };
