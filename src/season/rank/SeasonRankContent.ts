import { register } from '../../engine';
import { G_RankData } from '../../guild_social/rank/RankData';
import type { serverproto } from '../../net/schema';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { UIbase } from '../../ui/window/UIbase';

const PAGE_SIZE = 20;

/** The last request of any list. Its reply joins the cache whenever it comes, so a new list waits for it. */
let lastRequest: Promise<unknown> = Promise.resolve();

/** The season's ranking. Each scroll that comes to rest fetches another page. */
export class SeasonRankContent extends UIbase {
  static {
    register(SeasonRankContent, 'SeasonRankContent');
  }

  private m_rankType: serverproto.RankType | undefined;
  private m_data: readonly serverproto.PlayerRankInfo[] = [];
  private m_isRequestList = false;
  private m_scrollBegan = false;
  /** Counts showings and closings, so that the reply of an earlier one changes nothing. */
  private run = 0;

  private get list(): InfiniteList {
    return this.part('root_list', InfiniteList);
  }

  override InitUI(): void {
    this.list.OnScrollBegan(() => {
      this.m_scrollBegan = true;
    });
    this.list.OnScrollEnded(() => {
      if (this.m_scrollBegan) void this.load();
      this.m_scrollBegan = false;
    });
  }

  override async Show(_seasonId: number, rankType: serverproto.RankType | undefined): Promise<void> {
    if (!rankType) return;
    const run = ++this.run;
    // A season notice shows the same ranking again: the list stays where it is, as far as the first page reaches.
    if (rankType !== this.m_rankType) this.list.getScrollView()?.scrollToTop();
    this.m_rankType = rankType;
    this.m_data = [];
    this.m_isRequestList = true;
    await lastRequest;
    if (!this.valid || run !== this.run) return;
    G_RankData.clearRankData(rankType);
    this.m_isRequestList = false;
    await this.load();
  }

  override Close(): void {
    this.run++;
    if (this.m_rankType) G_RankData.clearRankData(this.m_rankType);
    this.m_rankType = undefined;
  }

  private async load(): Promise<void> {
    const { m_rankType: style, run } = this;
    if (!style || this.m_isRequestList) return;
    if (this.m_data.length >= (G_RankData.getListTotal(style) ?? Number.POSITIVE_INFINITY)) return;
    this.m_isRequestList = true;
    const page = Math.ceil(this.m_data.length / PAGE_SIZE) + 1;
    await (lastRequest = G_RankData.requestRankData(style, page));
    if (!this.valid || run !== this.run) return;
    this.m_isRequestList = false;
    this.m_data = G_RankData.getData(style)?.rank ?? [];
    this.list.setRows(this.m_data, true);
    this.part('root_empty').active = !this.m_data.length;
  }
}
