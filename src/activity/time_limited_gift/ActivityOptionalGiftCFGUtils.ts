import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';

/** The choice groups of optional packs. */
export class ActivityOptionalGiftCFGUtils {
  static getCFGById(id: number): CellsOf<'ActivityOptionalGiftCfg'> | undefined {
    return TableHelper.getConfig('ActivityOptionalGiftCfg', id);
  }
}
