import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';

export type ActivityBox = CellsOf<'GuildActiveCfg'>;

/** A row of the guild's task list. */
export interface GuildTaskEntry {
  Id: number;
  taskId: number;
}

/** The guild's tables. */
export class GuildCFGUtils {
  static getCFGGuildFlag(id: number): CellsOf<'GuildFlagCfg'> | undefined {
    return TableHelper.getConfig('GuildFlagCfg', id);
  }

  static getCFGGuildFlagIds(): number[] {
    return TableHelper.getAllConfigs('GuildFlagCfg').map(({ Id }) => Id);
  }

  static getCFGGuildFlagCount(): number {
    return GuildCFGUtils.getCFGGuildFlagIds().length;
  }

  static getCFGGuildMemberLimit(level: number): number {
    return TableHelper.getConfig('GuildLevelCfg', level)?.MaxMember ?? 0;
  }

  static getCFGGuildLevelUpExp(level: number): number {
    return TableHelper.getConfig('GuildLevelCfg', level)?.UpExp ?? 0;
  }

  static getCFGGuildTaskIdList(): GuildTaskEntry[] {
    return TableHelper.getAllConfigs('GuildTaskCfg').map(({ Id, GuildTaskId }) => ({ Id, taskId: GuildTaskId }));
  }

  static getCFGGuildActive(): ActivityBox[] {
    return TableHelper.getAllConfigs('GuildActiveCfg');
  }

  static getCFGGuildActiveById(id: number): ActivityBox | undefined {
    return TableHelper.getConfig('GuildActiveCfg', id);
  }

  static getCFGGuildDruidShopItemById(id: number): CellsOf<'GuildDruidShopItemCfg'> | undefined {
    return TableHelper.getConfig('GuildDruidShopItemCfg', id);
  }
}
