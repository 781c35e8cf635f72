import { register } from '../../engine';
import { RankSelfItem } from '../../guild_social/rank/rankCells';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { G_ActivityPvpArenaData } from './ActivityPvpArenaData';
import { FightListWindow } from './FightListWindow';

/** The ranking of all servers that take part. */
export class UI_ActivityPvpArenaRank extends FightListWindow {
  static {
    register(UI_ActivityPvpArenaRank, 'UI_ActivityPvpArenaRank');
  }

  override init(): void {
    G_ActivityPvpArenaData.clearRankList();
    this.rebuild(false);
    void this.pager.start();
  }

  protected override async load(page: number): Promise<boolean | undefined> {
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
