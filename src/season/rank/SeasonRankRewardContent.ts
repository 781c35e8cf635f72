import { register } from '../../engine';
import type { RankRewardRow } from '../../guild_social/rank/rankCells';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { UIbase } from '../../ui/window/UIbase';
import { SeasonPetRankCFGUtils } from '../core/SeasonCFGUtils';

/** What each tier of ranks gets at the end of the season. */
export class SeasonRankRewardContent extends UIbase {
  static {
    register(SeasonRankRewardContent, 'SeasonRankRewardContent');
  }

  override async Show(seasonId: number): Promise<void> {
    const rows = SeasonPetRankCFGUtils.getCFGBySeasonId(seasonId).map(
      ({ Id, Reward }): RankRewardRow => ({ config: { Rank: SeasonPetRankCFGUtils.getCFGRank(Id), Reward } }),
    );
    this.part('root_list', InfiniteList).setRows(rows);
  }
}
