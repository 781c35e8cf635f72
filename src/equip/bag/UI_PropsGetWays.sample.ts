import type { Sample } from '../../gallery/sample';
import { BagData } from '../BagData';

export default {
  args: [102, 30],
  before() {
    BagData.Instance.items = [];
    BagData.Instance.add({ id: 1, configId: 152, num: 4 } as never);
    BagData.Instance.add({ id: 2, configId: 805, num: 1 } as never);
    BagData.Instance.add({ id: 3, configId: 102, num: 12 } as never);
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
