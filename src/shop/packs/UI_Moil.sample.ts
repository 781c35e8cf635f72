import { TableHelper } from '../../core/TableHelper';
import type { Sample } from '../../gallery/sample';

export default {
  get args() {
    return [TableHelper.getTableRow('RechargeGiftCfg', 1001)];
  },
} satisfies Sample;
