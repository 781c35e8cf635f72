import { AdventureData } from '../../adventure/chapter/AdventureData';
import { ArenaData } from '../../challenge/arena/ArenaData';
import { TowerData } from '../../challenge/tower/TowerData';
import { i18nLanguage } from '../../core/language';
import { Label, register } from '../../engine';
import { serverproto } from '../../net/schema';
import { showTips } from '../../ui/feedback/tips';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { scoreText } from './item_rank';
import { item_rankTop } from './item_rankTop';
import { RankPager } from './RankPager';
import { type RankEntry, type RankPlace, RankSelfItem } from './rankCells';

const { RankType } = serverproto;
const numPerPage = 20;

export interface RankPage {
  entries: readonly RankEntry[];
  /** Nothing before the ranking has come. */
  own?: RankPlace;
  more: boolean;
}

interface Source {
  /** The head of the column of values. */
  head: string;
  load(page: number): Promise<RankPage>;
  refused?: 'quiet' | ((code: number) => void);
}

const sources: Record<number, Source> = {
  [RankType.Rank_No]: {
    head: 'txt_score',
    async load(page) {
      const last = page * numPerPage;
      const { rankList, selfRank, selfScore } = await ArenaData.Instance.sendArenaRankReq(last - numPerPage + 1, last)!;
      const own = { rank: selfRank, score: selfRank ? selfScore : 0 };
      return { entries: rankList, own, more: rankList.length === numPerPage };
    },
  },
  [RankType.Tower]: {
    head: 'txt_rank_towerfloor',
    async load() {
      const { rank, self } = await TowerData.Instance.towerRank();
      return { entries: rank, own: self ?? { score: 1 }, more: false };
    },
    refused: code => void showTips(`获取排行榜失败,错误码${code}`),
  },
  [RankType.Risk_Battle]: {
    head: 'txt_rank_guanqia',
    async load(page) {
      // Here `total` counts pages.
      const { rank, self, total } = await AdventureData.Instance.sendRankReq(RankType.Risk_Battle, page);
      const passed = Number(self?.score ?? 0);
      const own = { rank: self?.rank, score: passed ? scoreText(passed, RankType.Risk_Battle) : '' };
      return { entries: rank, own, more: rank.length > 0 && page < total };
    },
    // The request shows its own tip.
    refused: 'quiet',
  },
};

/** The ranking of arena, tower or adventure: the first three as figures, all as rows, and the player's own place. */
export class UI_Rank extends MiddleWindow {
  static {
    register(UI_Rank, 'UI_Rank');
  }

  private type = RankType.Rank_No;

  private pages: RankPage[] = [];
  /** Tells a late page of an earlier opening. */
  private openings = 0;
  private pager!: RankPager;

  override _onLoad(): void {
    this.pager = new RankPager(this.part('scrollView', InfiniteList), { load: page => this.load(page) });
  }

  override init(type: serverproto.RankType = RankType.Rank_No): this {
    this.type = type;
    this.pages = [];
    this.openings++;
    this.part('txt_score_head', Label).text = i18nLanguage(sources[type]!.head);
    this.part('scrollView', InfiniteList).setRows([]);
    this.showPage({ entries: [], more: true });
    void this.pager.start();
    return this;
  }

  private async load(page: number): Promise<boolean | undefined> {
    const { load, refused } = sources[this.type]!;
    const { openings } = this;
    // Asked for twice, it comes once. What changed before the second time is in that answer, too.
    const loaded = await this.ask(() => load(page), { refused, reads: true, key: `${openings}/${page}` });
    if (loaded && openings === this.openings) this.showPage(loaded, page);
    return loaded?.more;
  }

  renewArena(): void {
    if (this.type === RankType.Rank_No) this.pager.renew();
  }

  showPage(loaded: RankPage, page = 1): void {
    const { type, pages } = this;
    pages[page - 1] = loaded;
    const rows = pages.flatMap(({ entries }) => entries.map(entry => ({ ...entry, type })));
    this.part('scrollView', InfiniteList).setRows(rows, true);
    this.part('root_empty').active = !loaded.more && rows.length === 0;
    for (const place of [1, 2, 3]) this.part(`item_rankTowerTop${place}`, item_rankTop).init(rows[place - 1], type);
    void this.part('root_rank_self', RankSelfItem).Show(loaded.own, Boolean(loaded.own));
  }
}
