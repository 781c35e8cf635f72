import { TableHelper } from '../../core/TableHelper';
import { register } from '../../engine';
import type { RankRewardRow } from '../../guild_social/rank/rankCells';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PopWindow } from '../../ui/window/PopWindow';

/** The rows follow one another from this id on. */
const firstRow = 1001;

/** What the ranks get when the battle phase ends. */
export class UI_ActivityPvpArenaRewards extends PopWindow {
  static {
    register(UI_ActivityPvpArenaRewards, 'UI_ActivityPvpArenaRewards');
  }

  override init(): void {
    const bands: RankRewardRow[] = [];
    for (
      let row = TableHelper.getConfig('PvpArenaRankCfg', firstRow);
      row;
      row = TableHelper.getConfig('PvpArenaRankCfg', row.Id + 1)
    ) {
      const [start = 0, end = start] = row.Rank.split(':').map(Number);
      bands.push({ config: { Rank: { start, end }, Reward: row.Reward } });
    }
    this.part('root_list', InfiniteList).setRows(bands);
  }
}
