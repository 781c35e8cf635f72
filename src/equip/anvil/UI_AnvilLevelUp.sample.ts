import type { Sample } from '../../gallery/sample';
import { setSampleAnvil } from '../samples';

export default {
  args: [9, false],
  before() {
    setSampleAnvil(9);
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
