import { registerData } from '../../core/DataMgr';
import { TableHelper } from '../../core/TableHelper';
import { CFGUtils } from '../../data/access/CFGUtils';
import type { Cells } from '../../data/store/cells';

export type ScheduleRow = Cells<'SeasonScheduleCfg'>;

/** The rows of one season in the table's order, and by tab. */
interface SeasonScheduleGroup {
  seasonId: number;
  rows: ScheduleRow[];
  tabs: Map<number, ScheduleRow[]>;
}

const item = { Id: 0, num: 0 };
let groups: Map<number, SeasonScheduleGroup> | undefined;

/** Made when first asked for, to keep it out of the way to the login screen. */
function groupOf(seasonId: number | undefined): SeasonScheduleGroup | undefined {
  if (!seasonId) return undefined;
  groups ??= new Map();
  let group = groups.get(seasonId);
  if (group) return group;
  const rows = TableHelper.getTableRows('SeasonScheduleCfg', seasonId, 'SeasonId').map(({ config }) => config);
  if (!rows.length) return undefined;
  group = { seasonId, rows, tabs: new Map() };
  for (const row of rows) group.tabs.set(row.Tab, [...(group.tabs.get(row.Tab) ?? []), row]);
  groups.set(seasonId, group);
  return group;
}

/** The schedule rewards: tabs of six rows, with a chest on the last row of each. */
export class SeasonScheduleCFGUtils {
  /** The tables have been loaded anew. */
  static init(): void {
    groups = undefined;
  }

  /** Nothing for a season without a schedule. */
  static getCFGBySeasonId(seasonId: number | undefined): readonly ScheduleRow[] | undefined {
    return groupOf(seasonId)?.rows;
  }

  static getCFGByTab(seasonId: number | undefined, tab: number): readonly ScheduleRow[] {
    return groupOf(seasonId)?.tabs.get(tab) ?? [];
  }

  static getCFGById(id: number): ScheduleRow | undefined {
    return TableHelper.getConfig('SeasonScheduleCfg', id);
  }

  /** The item that stands for the score, and the score that the row needs. */
  static getCFGRewardLimit(id: number): { Id: number; num: number } {
    return CFGUtils.parseObject(SeasonScheduleCFGUtils.getCFGById(id)?.Limit ?? '', item) ?? item;
  }

  static getCFGRewardList(id: number): { Id: number; num: number }[] {
    return CFGUtils.pareList(SeasonScheduleCFGUtils.getCFGById(id)?.Reward ?? '', item);
  }

  static getCFGSpecialRewardList(id: number): { Id: number; num: number }[] {
    return CFGUtils.pareList(SeasonScheduleCFGUtils.getCFGById(id)?.SpecialReward ?? '', item);
  }

  /** The row that carries the tab's chest. */
  static getCFGSpecialRewardId(seasonId: number | undefined, tab: number): number | undefined {
    return SeasonScheduleCFGUtils.getCFGByTab(seasonId, tab).at(-1)?.Id;
  }
}

registerData('SeasonScheduleCFGUtils', () => SeasonScheduleCFGUtils);
