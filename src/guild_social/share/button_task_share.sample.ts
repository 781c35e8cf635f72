import { EFreeUse } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { Sample } from '../../gallery/sample';
import { button_task_share } from './button_task_share';
import { ShareRegister } from './ShareRegister';

export default {
  after(node) {
    ShareRegister.register(EFreeUse.gift, () => 1);
    node.get(button_task_share)!.init(TableHelper.getConfig('TaskCfg', 20004)!);
    // Browsers cannot share.
    node.active = true;
  },
} satisfies Sample;
