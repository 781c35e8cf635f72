import { Helper } from '../../core/Helper';
import type { Sample } from '../../gallery/sample';

export default {
  get args() {
    return [Helper.getTableRow('RechargeGiftCfg', 1001)];
  },
} satisfies Sample;
