import type { Sample } from '../../gallery/sample';
import { setExampleAnvil } from '../examples';

export default {
  args: [9, false],
  before() {
    setExampleAnvil(9);
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
