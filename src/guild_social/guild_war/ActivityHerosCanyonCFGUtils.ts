import { TableHelper } from '../../core/TableHelper';

export interface BuffEntry {
  /** An attribute id. */
  type: number;
  /** Thousandths. */
  value: number;
  icon?: string;
}

/** The areas of a guild's field. */
export class ActivityHerosCanyonCFGUtils {
  static getCFGById(area: number) {
    return TableHelper.getConfig('ActivityHerosCanyonCfg', area);
  }

  /** The flag item, and how many of it one victory in the area earns. */
  static getWinReward(area: number): { Id: number; num: number } {
    const [Id = 0, num = 0] = ActivityHerosCanyonCFGUtils.getCFGById(area)?.WinReward.split(':').map(Number) ?? [];
    return { Id, num };
  }

  /** What clearing the area gives. The first entry carries the icon. */
  static getBuffs(area: number): BuffEntry[] {
    const row = ActivityHerosCanyonCFGUtils.getCFGById(area);
    if (!row?.Buff) return [];
    return row.Buff.split(';').map((pair, i) => {
      const [type = 0, value = 0] = pair.split(':').map(Number);
      return { type, value, ...(i === 0 && { icon: row.BuffIcon }) };
    });
  }
}
