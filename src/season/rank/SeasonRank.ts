import { DATA_CHANGE, type EUnlockId } from '../../core/Enums';
import { register } from '../../engine';
import { G_RankData } from '../../guild_social/rank/RankData';
import { RankSelfItem } from '../../guild_social/rank/rankCells';
import type { serverproto } from '../../net/schema';
import type { PageName } from '../../ui/page/pageTable';
import { UIbase } from '../../ui/window/UIbase';
import { SeasonIns } from '../core/SeasonIns';
import { openIfUnlocked } from '../window/pageParts';
import { SeasonTab } from '../window/SeasonTab';
import { SeasonRankContent } from './SeasonRankContent';
import { SeasonRankRewardContent } from './SeasonRankRewardContent';

const LIST = 0;
const REWARDS = 1;

/** The rank page of all seasons: the ranking with the player's own place, or the rewards of the ranks. */
export class SeasonRank extends UIbase {
  static {
    register(SeasonRank, 'SeasonRank');
  }

  /** Where the hint "btn_tips" leads, and the function that must be open for it. */
  protected tipsLink: { page: PageName; unlock: EUnlockId } | undefined;

  private m_seasonId = 0;
  private m_rankType: serverproto.RankType | undefined;
  private m_tab = LIST;
  /** From the choice of the page until it is left. */
  private isRead = false;

  override InitUI(): void {
    for (const index of [LIST, REWARDS]) this.part(`tab_${index}`, SeasonTab).CallBack = () => this.switchTab(index);
    const link = this.tipsLink;
    if (link) this.bindTouchEnd('btn_tips', () => openIfUnlocked(link.page, link.unlock));
    this.onChangeOf(DATA_CHANGE.RANKDATA_UPDATE, () => this.showOwnRank());
  }

  override async Show(seasonId: number): Promise<void> {
    const readsRewards = this.isRead && this.m_tab === REWARDS;
    this.isRead = true;
    this.m_seasonId = seasonId;
    this.m_rankType = SeasonIns.getRankType(seasonId);
    // Every season notice shows the page again. A player who reads the rewards stays there, with the new place below.
    if (readsRewards) void this.part('content_0', SeasonRankContent).Show(seasonId, this.m_rankType);
    else this.switchTab(LIST);
  }

  override Close(): void {
    this.isRead = false;
    this.part('content_0', SeasonRankContent).Close();
  }

  private switchTab(tab: number): void {
    this.m_tab = tab;
    for (const index of [LIST, REWARDS]) {
      void this.part(`tab_${index}`, SeasonTab).Show(index, index === tab);
      this.part(`content_${index}`).active = index === tab;
    }
    if (tab === LIST) {
      void this.part('content_0', SeasonRankContent).Show(this.m_seasonId, this.m_rankType);
    } else {
      this.part('content_0', SeasonRankContent).Close();
      void this.part('content_1', SeasonRankRewardContent).Show(this.m_seasonId);
    }
  }

  /** The row keeps its last values while the list is not loaded. */
  private showOwnRank(): void {
    const ranking = G_RankData.getData(this.m_rankType);
    if (!ranking) return;
    const { rank = 0, score = 0 } = ranking.self ?? {};
    void this.part('root_self', RankSelfItem).Show({ rank, score: Number(score) });
  }
}
