import type { Sample } from '../../gallery/sample';
import { fillSampleBag } from '../samples';

export default {
  before() {
    const ids = [151, 152, 154, 155, 170, 199, 100, 102, 103, 104, 105, 106, 109, 110, 111, 153, 621, 636, 801];
    fillSampleBag(...ids.map((id, i): [number, number] => [id, 1 + ((i * 37) % 90)]));
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
