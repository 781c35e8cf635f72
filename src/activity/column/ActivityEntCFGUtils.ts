import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';

export type EntranceRow = CellsOf<'ActivityEntCfg'>;

/** The entrances of the activity column. */
export class ActivityEntCFGUtils {
  static getCFGActivity(id: number): EntranceRow | undefined {
    return TableHelper.getConfig('ActivityEntCfg', id);
  }

  static getCFGActivityList(): EntranceRow[] {
    return TableHelper.getAllConfigs('ActivityEntCfg');
  }

  /** The entrances that may stay when the column is folded. */
  static getCFGActivityPrioritizeSort(): number[] {
    return ActivityEntCFGUtils.getCFGActivityList().flatMap(({ Id, PrioritizeSort }) => (PrioritizeSort ? [Id] : []));
  }
}
