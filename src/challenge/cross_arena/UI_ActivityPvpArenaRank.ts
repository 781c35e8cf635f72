import { CROSS_PVP_ARENA_MSG } from '../../core/Enums';
import { register } from '../../engine';
import { RankPager } from '../../guild_social/rank/RankPager';
import { RankSelfItem } from '../../guild_social/rank/rankCells';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_ActivityPvpArenaData } from './ActivityPvpArenaData';

/** The ranking of all servers that take part. */
export class UI_ActivityPvpArenaRank extends PopWindow {
  static {
    register(UI_ActivityPvpArenaRank, 'UI_ActivityPvpArenaRank');
  }

  private pager!: RankPager;

  override _onLoad(): void {
    this.pager = new RankPager(this.part('root_list', InfiniteList), { load: page => this.load(page) });
    // After each fight, also one that another player has begun.
    this.on(CROSS_PVP_ARENA_MSG.EVENT, (kind: CROSS_PVP_ARENA_MSG) => {
      if (!this.isClose && kind === CROSS_PVP_ARENA_MSG.ON_BATTLE_INFO_UPDATE) this.pager.renew();
    });
  }

  override init(): void {
    G_ActivityPvpArenaData.clearRankList();
    this.rebuild(false);
    void this.pager.start();
  }

  private async load(page: number): Promise<boolean | undefined> {
    const reply = await G_ActivityPvpArenaData.requestRankList(page);
    if (reply && this.valid) this.rebuild(true);
    return reply && !reply.isEnd;
  }

  rebuild(loaded: boolean): void {
    const data = G_ActivityPvpArenaData;
    const rows = data.getRankList().map(({ rank, briefInfo, fightScore }) => ({ rank, briefInfo, score: fightScore }));
    this.part('root_list', InfiniteList).setRows(rows, loaded);
    this.part('root_empty').active = loaded && rows.length === 0;
    void this.part('root_rank_self', RankSelfItem).Show({ rank: data.getMyRank(), score: data.getMyScore() });
  }
}
