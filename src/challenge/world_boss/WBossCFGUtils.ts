import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';

/** The table of the bosses. Everything is nothing for an id without a row. */
export class WBossCFGUtils {
  static getCFGBoss(bossId = 0): CellsOf<'WBossCfg'> | undefined {
    return TableHelper.getConfig('WBossCfg', bossId);
  }

  static getCFGNPCId(bossId?: number): number | undefined {
    return WBossCFGUtils.getCFGBoss(bossId)?.NpcId;
  }

  /** "id:level". */
  static getCFGPet(bossId?: number): string | undefined {
    return WBossCFGUtils.getCFGBoss(bossId)?.Pet;
  }

  /** "id:stage;id:stage". */
  static getCFGCard(bossId?: number): string | undefined {
    return WBossCFGUtils.getCFGBoss(bossId)?.Card;
  }

  static getCFGBossSkillId(bossId?: number): number | undefined {
    const row = WBossCFGUtils.getCFGBoss(bossId);
    return row && Number(row.SkillId || 0);
  }

  static getCFGBossAttributePack(bossId?: number): number | undefined {
    return WBossCFGUtils.getCFGBoss(bossId)?.AttributePack;
  }
}

export class WBossDmgRewardCFGUtils {
  /** The damage stages of a boss, in their order. */
  static getCFGByBossId(bossId: number | undefined): CellsOf<'WBossDmgRewardCfg'>[] {
    return TableHelper.getAllConfigs('WBossDmgRewardCfg').filter(({ BossId }) => BossId === bossId);
  }
}

export class WBossDmgRankCFGUtils {
  /** The reward bands of a boss, best first. */
  static getCFGRank(bossId: number | undefined) {
    return TableHelper.getAllRows('WBossDmgRankCfg').filter(({ config }) => config.BossId === bossId);
  }
}
