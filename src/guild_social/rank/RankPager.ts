import type { InfiniteList } from '../../ui/lists/InfiniteList';

/** A list that is fetched page by page. */
export interface PagedSource {
  /**
   * Fetches a page, counted from 1, and shows it, in place of the same one if that is there. Gives whether more follow;
   * nothing when the request failed.
   */
  load(page: number): Promise<boolean | undefined>;
}

/** The next page is asked for this far before the end of the list comes into view. */
const lookAhead = 60;

/** Fetches the pages of a list one at a time: the first at `start`, the next when the end is near. */
export class RankPager {
  private page = 0;
  private more = true;
  private loading = false;
  /** Counts the starts, so that a page of an earlier opening moves nothing. */
  private run = 0;

  constructor(
    private readonly list: InfiniteList,
    private readonly source: PagedSource,
  ) {
    list.OnScrolling(() => this.atEnd && void this.next());
  }

  /** Begins again with page 1. */
  start(): Promise<void> {
    this.run++;
    this.page = 0;
    this.more = true;
    this.loading = false;
    return this.next();
  }

  /** What the list tells has changed: fetches the pages again that are there. The last one may have become full. */
  renew(): void {
    for (let page = 1; page <= this.page; page++) void this.reload(page, this.run);
  }

  private async reload(page: number, run: number): Promise<void> {
    const more = await this.source.load(page);
    if (run === this.run && page === this.page) this.more ||= more === true;
  }

  private get atEnd(): boolean {
    return (this.list.GetCurrentScrollOffset()?.y ?? 0) >= (this.list.GetMaxScrollOffset()?.y ?? 0) - lookAhead;
  }

  private async next(): Promise<void> {
    if (this.loading || !this.more) return;
    const { run } = this;
    this.loading = true;
    const more = await this.source.load(++this.page);
    if (run !== this.run) return;
    this.loading = false;
    // After a failure every further scroll event would ask again.
    this.more = more === true;
  }
}
