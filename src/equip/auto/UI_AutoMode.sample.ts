import type { Sample } from '../../gallery/sample';
import { setExampleAnvil } from '../examples';

export default {
  before() {
    setExampleAnvil(12);
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
