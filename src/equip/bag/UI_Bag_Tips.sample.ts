import { TableHelper } from '../../core/TableHelper';
import type { Sample } from '../../gallery/sample';
import { BagData } from '../BagData';

export default {
  args: [],
  before() {
    BagData.Instance.items = [];
    BagData.Instance.add({ id: 1, configId: 154, num: 3 } as never);
    this.args = [TableHelper.getTableRow('ItemCfg', 154)];
  },
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample & { args: unknown[] };
