import type { Sample } from '../../gallery/sample';
import { setSampleAnvil } from '../samples';

export default {
  before() {
    setSampleAnvil(7, 5400);
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
