import { Helper } from '../../core/Helper';
import type { CellsOf } from '../../core/tables';

/** The choice groups of optional packs. */
export class ActivityOptionalGiftCFGUtils {
  static getCFGById(id: number): CellsOf<'ActivityOptionalGiftCfg'> | undefined {
    return Helper.getConfig('ActivityOptionalGiftCfg', id);
  }
}
