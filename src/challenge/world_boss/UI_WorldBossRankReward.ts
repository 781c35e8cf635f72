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

  override init(): void {
    this.part('root_list', InfiniteList).setRows(WBossDmgRankCFGUtils.getCFGRank(G_WorldBossData.getCurrentBossId()));
  }
}
