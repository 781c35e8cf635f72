import { strToObjArr } from '../../core/cellText';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { rowsOfActivity } from '../registry/ActivityCFGUtils';

export type DiceCellRow = CellsOf<'ActivityDiceCfg'>;
export type DiceRewardRow = CellsOf<'ActivityDiceRewardCfg'>;

/** The item that a cell or a throw-count reward shows: the first of its list. */
export function shownReward({ Reward }: DiceCellRow | DiceRewardRow): { Id: number; num: number } {
  const { id, num } = strToObjArr(Reward)[0]!;
  return { Id: id, num };
}

/** The cells of the boards. */
export class ActivityDiceCFGUtils {
  /** In the order of the ring. */
  static getActivityDiceArray(activityId: number | undefined): DiceCellRow[] {
    return rowsOfActivity('ActivityDiceCfg', activityId);
  }

  /** By the id of the row. */
  static getCFGByActivityId(id: number): DiceCellRow | undefined {
    return TableHelper.getConfig('ActivityDiceCfg', id);
  }
}

/** The rewards for numbers of throws. */
export class ActivityDiceRewardCFGUtils {
  static getActivityRewardArray(activityId: number | undefined): DiceRewardRow[] {
    return rowsOfActivity('ActivityDiceRewardCfg', activityId);
  }

  /** By the id of the row. */
  static getCFGByActivityId(id: number): DiceRewardRow | undefined {
    return TableHelper.getConfig('ActivityDiceRewardCfg', id);
  }
}
