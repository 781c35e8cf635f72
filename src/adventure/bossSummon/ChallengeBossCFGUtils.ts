import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { CFGUtils } from '../../data/access/CFGUtils';
import type { Point } from '../../engine';

/** The bosses that can be summoned onto the field. */
export class ChallengeBossCFGUtils {
  /** In the order in which they are met. */
  static getCFGBossIds(): number[] {
    return TableHelper.getAllRows('ChallengebossCfg').map(({ config }) => config.Id);
  }

  static getCFGBossById(id: number): CellsOf<'ChallengebossCfg'> | undefined {
    return TableHelper.getConfig('ChallengebossCfg', id);
  }

  static getCFGNPCById(id: number): CellsOf<'NpcCfg'> | undefined {
    const boss = ChallengeBossCFGUtils.getCFGBossById(id);
    return boss && TableHelper.getConfig('NpcCfg', boss.BOSSID);
  }

  /** Where the boss stands in the picture of the summon window. */
  static getCFGOffset(id: number): Point | undefined {
    return CFGUtils.parse('object', { x: 0, y: 0 }, ChallengeBossCFGUtils.getCFGBossById(id)?.Move);
  }
}
