import { Helper } from '../../core/Helper';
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
    return Helper.getConfig('GuildFlagCfg', id);
  }

  static getCFGGuildFlagIds(): number[] {
    return Helper.getAllConfigs('GuildFlagCfg').map(({ Id }) => Id);
  }

  static getCFGGuildFlagCount(): number {
    return GuildCFGUtils.getCFGGuildFlagIds().length;
  }

  static getCFGGuildMemberLimit(level: number): number {
    return Helper.getConfig('GuildLevelCfg', level)?.MaxMember ?? 0;
  }

  static getCFGGuildLevelUpExp(level: number): number {
    return Helper.getConfig('GuildLevelCfg', level)?.UpExp ?? 0;
  }

  static getCFGGuildTaskIdList(): GuildTaskEntry[] {
    return Helper.getAllConfigs('GuildTaskCfg').map(({ Id, GuildTaskId }) => ({ Id, taskId: GuildTaskId }));
  }

  static getCFGGuildActive(): ActivityBox[] {
    return Helper.getAllConfigs('GuildActiveCfg');
  }

  static getCFGGuildActiveById(id: number): ActivityBox | undefined {
    return Helper.getConfig('GuildActiveCfg', id);
  }

  static getCFGGuildDruidShopItemById(id: number): CellsOf<'GuildDruidShopItemCfg'> | undefined {
    return Helper.getConfig('GuildDruidShopItemCfg', id);
  }
}
