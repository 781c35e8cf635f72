import type { Sample } from '../../gallery/sample';
import { setSampleAnvil } from '../samples';

export default {
  before() {
    setSampleAnvil(12);
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
