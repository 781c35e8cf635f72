import { TableHelper } from '../../core/TableHelper';
import type { Sample } from '../../gallery/sample';
import { PayData } from '../pay/PayData';
import { sampleShopper } from '../sampleShopper';

export default {
  before() {
    sampleShopper();
    for (const id of [1, 2]) PayData.Instance.setOldGift(TableHelper.getTableRow('RechargeGiftCfg', id)!);
  },
} satisfies Sample;
