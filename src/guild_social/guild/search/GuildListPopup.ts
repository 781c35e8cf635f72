import { EditBox } from '../../../engine';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { idOf } from '../GuildCache';
import { GuildPopup, showRows } from '../GuildPopup';
import { GUILDS_PER_PAGE } from '../guildRules';

/** What the search window and the ranking share: the zone's guilds page by page, and a search by number. */
export abstract class GuildListPopup extends GuildPopup {
  protected rows: { guildId: string }[] = [];
  private pagesLoaded = 0;

  override InitUI(): void {
    super.InitUI();
    const list = this.part('root_list', InfiniteList);
    list.CallBack = () => this.showList();
    list.OnScrolling(() => {
      if (list.GetCurrentScrollOffset()!.y >= list.GetMaxScrollOffset()!.y - 1) this.loadNextPage();
    });
    this.bindTouchEnd('btn_search', () => this.ask(() => this.search()));
  }

  override init(): void {
    this.guilds.clearGuildListData();
    this.rows = [];
    this.pagesLoaded = 0;
    this.part('editbox_search', EditBox).text = '';
    this.part('root_empty').active = false;
    this.part('root_list', InfiniteList).setRows([]);
    this.loadNextPage();
  }

  override OnDisable(): void {
    this.part('root_list', InfiniteList).stopAutoScroll();
    this.guilds.clearGuildListData();
  }

  protected showList(): void {
    // News of an application may come before the first page.
    if (!this.valid || this.pageClosed || this.guilds.getGuildListTotal() === undefined) return;
    this.rows = this.guilds.getGuildListData();
    showRows(this, this.rows);
  }

  /** May reject with a tip instead of letting the search go out. */
  protected beforeSearch(): void {}

  protected abstract showFound(guildId: string): unknown;

  /** Pages are counted, not rows: a guild that was looked up is in the cache before its page. */
  private loadNextPage(): void {
    if (this.pagesLoaded * GUILDS_PER_PAGE >= (this.guilds.getGuildListTotal() ?? Number.POSITIVE_INFINITY)) return;
    const load = async () => {
      try {
        await this.guilds.requestGuildList(this.pagesLoaded + 1);
        this.pagesLoaded++;
      } finally {
        this.showList();
      }
    };
    void this.ask(load, { key: 'page', refused: 'quiet' });
  }

  private async search(): Promise<void> {
    const input = this.part('editbox_search', EditBox);
    const number = input.text.trim();
    if (!number) throw 'txt_guild_search_content_empty';
    this.beforeSearch();
    const found = await this.guilds.requestGuildSearch(number);
    if (!found || !this.__hasShowed__) return;
    input.text = '';
    await this.showFound(idOf(found.guildInfo));
  }
}
