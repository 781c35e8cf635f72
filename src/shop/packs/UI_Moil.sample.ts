import type { Sample } from '../../gallery/sample';
import { Helper } from '../../core/Helper';


export default {
 get args() { return [Helper.getTableRow('RechargeGiftCfg', 1001)]; } } satisfies Sample;
