import { strToObjArr } from '../core/cellText';
import { TableHelper } from '../core/TableHelper';
import type { CellsOf } from '../core/tables';

/** What opens a function, as the player is told. */
export enum UnlockCondition {
  /** How far the role has come in the chain of main tasks. */
  mainTask = 1,
  /** Days since the server opened. */
  openDays = 2,
  roleLevel = 3,
}

export interface Condition {
  type: number;
  need: number;
}

/** The table of functions that open one by one. */
export class FunUnlockCFGUtils {
  static getCFGFunUnlockById(id: number): CellsOf<'FunUnlockCfg'> | undefined {
    return TableHelper.getTableRow('FunUnlockCfg', id)?.config;
  }

  /** The functions that are announced, in that order. */
  static getCFGFunUnlockBySortId(): { id: number; sortId: number }[] | undefined {
    const rows = TableHelper.getTable('FunUnlockCfg')?.table.values();
    if (!rows) return undefined;
    return [...rows]
      .filter(({ config }) => config.SortId)
      .map(({ config }) => ({ id: config.Id, sortId: config.SortId }))
      .sort((a, b) => a.sortId - b.sortId);
  }

  /** All parts of the condition; none for a function that has no condition. */
  static getCFGFunUnlockConds(id: number): Condition[] {
    const text = FunUnlockCFGUtils.getCFGFunUnlockById(id)?.UnlockCond;
    return text ? strToObjArr(text).map(({ id: type, num: need }) => ({ type, need })) : [];
  }

  /** The condition of a function that has only one. */
  static getCFGFunUnlockCond(id: number): Condition | undefined {
    return FunUnlockCFGUtils.getCFGFunUnlockConds(id)[0];
  }
}
