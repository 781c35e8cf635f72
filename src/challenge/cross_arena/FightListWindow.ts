import { CROSS_PVP_ARENA_MSG } from '../../core/Enums';
import { RankPager } from '../../guild_social/rank/RankPager';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PopWindow } from '../../ui/window/PopWindow';

/** The base of log and ranking. They follow while they are open. */
export abstract class FightListWindow extends PopWindow {
  protected pager!: RankPager;

  /** As in `PagedSource`. */
  protected abstract load(page: number): Promise<boolean | undefined>;

  override _onLoad(): void {
    this.pager = new RankPager(this.part('root_list', InfiniteList), { load: page => this.load(page) });
    // After each fight, also one that another player has begun.
    this.on(CROSS_PVP_ARENA_MSG.EVENT, (kind: CROSS_PVP_ARENA_MSG) => {
      if (!this.isClose && kind === CROSS_PVP_ARENA_MSG.ON_BATTLE_INFO_UPDATE) this.pager.renew();
    });
  }
}
