import { EditBox } from '../../../engine';
import { Tip } from '../../../ui/feedback/Tip';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { RankPager } from '../../rank/RankPager';
import { idOf } from '../GuildCache';
import { GuildPopup, showRows } from '../GuildPopup';
import { GUILDS_PER_PAGE } from '../guildRules';

/** What the search window and the ranking share: the zone's guilds page by page, and a search by number. */
export abstract class GuildListPopup extends GuildPopup {
  protected rows: { guildId: string }[] = [];
  private pager!: RankPager;

  override InitUI(): void {
    super.InitUI();
    const list = this.part('root_list', InfiniteList);
    list.CallBack = () => this.showList();
    this.pager = new RankPager(list, { load: page => this.load(page) });
    this.bindTouchEnd('btn_search', this.search);
  }

  override init(): void {
    this.guilds.clearGuildListData();
    this.rows = [];
    this.part('editbox_search', EditBox).text = '';
    this.part('root_empty').active = false;
    this.part('root_list', InfiniteList).setRows([]);
    void this.pager.start();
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

  /** May throw a `Tip` instead of letting the search go out. */
  protected beforeSearch(): void {}

  protected abstract showFound(guildId: string): unknown;

  private async load(page: number): Promise<boolean | undefined> {
    try {
      await this.guilds.requestGuildList(page);
      return page * GUILDS_PER_PAGE < this.guilds.getGuildListTotal()!;
    } catch {
      return undefined;
    } finally {
      this.showList();
    }
  }

  private async search(): Promise<void> {
    const input = this.part('editbox_search', EditBox);
    const find = () => {
      const number = input.text.trim();
      if (!number) throw new Tip('txt_guild_search_content_empty');
      this.beforeSearch();
      return this.guilds.requestGuildSearch(number);
    };
    const found = await this.ask(async () => find(), { reads: true });
    if (!found) return;
    input.text = '';
    await this.showFound(idOf(found.guildInfo));
  }
}
