import type { Sample } from '../../gallery/sample';
import { setExampleAnvil } from '../examples';

export default {
  before() {
    setExampleAnvil(7, 5400);
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
