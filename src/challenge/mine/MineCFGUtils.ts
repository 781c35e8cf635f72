import { strToKv } from '../../core/cellText';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';

export type MineRow = CellsOf<'MineCfg'>;

/** The tables of the mine. */
export class MineCFGUtils {
  static getCFG(): MineRow[] {
    return TableHelper.getAllConfigs('MineCfg');
  }

  static getCFGById(id = 0): MineRow | undefined {
    return TableHelper.getConfig('MineCfg', id);
  }

  static getCFGByType(type: number): MineRow[] {
    return MineCFGUtils.getCFG().filter(({ Type }) => Type === type);
  }

  static getCFGAllType(): number[] {
    return [...new Set(MineCFGUtils.getCFG().map(({ Type }) => Type))];
  }

  /** The score that opens a position; nothing for one that is always open. */
  static getCFGUnlock(id: number): { type: number; need: number } | undefined {
    const [rule] = strToKv(MineCFGUtils.getCFGById(id)?.Unlock);
    return rule && { type: rule.key, need: rule.val };
  }

  /** The output of a minute. */
  static getCFGEfficiency(id?: number): { Id: number; num: number } | undefined {
    const [output] = strToKv(MineCFGUtils.getCFGById(id)?.Efficiency);
    return output && { Id: output.key, num: output.val };
  }

  /** 1 for a position with one holder, 0 for one that all share. */
  static getCFGOccupyNumLimit(id: number): number | undefined {
    return MineCFGUtils.getCFGById(id)?.Num;
  }

  static getCFGGuard(id: number): CellsOf<'RobotCfg'> | undefined {
    return TableHelper.getConfig('RobotCfg', MineCFGUtils.getCFGById(id)?.Robot);
  }

  static getCFGTaskIds(): number[] {
    const rows = TableHelper.getAllRows('MineWeekTaskCfg');
    return rows.flatMap(({ config }) => config.TaskId.split(';').map(Number));
  }
}
