import { WORLD_BOSS_MSG } from '../../core/Enums';
import { register } from '../../engine';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PopWindow } from '../../ui/window/PopWindow';
import { WBossDmgRankCFGUtils } from './WBossCFGUtils';
import { G_WorldBossData } from './WorldBossData';

/** What each band of the damage ranking gets for today's boss. */
export class UI_WorldBossRankReward extends PopWindow {
  static {
    register(UI_WorldBossRankReward, 'UI_WorldBossRankReward');
  }

  override InitUI(): void {
    super.InitUI();
    this.on(WORLD_BOSS_MSG.ON_WORLD_BOSS_DATA_UPDATE, this.init);
  }

  override init(): void {
    const rows = WBossDmgRankCFGUtils.getCFGRank(G_WorldBossData.getCurrentBossId());
    // The boss changes with every fight. The list stays where it is for a player who reads on.
    this.part('root_list', InfiniteList).setRows(rows, true);
  }
}
