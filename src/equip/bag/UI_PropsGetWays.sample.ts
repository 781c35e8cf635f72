import type { Sample } from '../../gallery/sample';
import { BagData } from '../BagData';

export default {
  args: [111, 30],
  before() {
    BagData.Instance.items = [];
    BagData.Instance.add({ id: 1, configId: 170, num: 4 } as never);
    BagData.Instance.add({ id: 2, configId: 111, num: 12 } as never);
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
