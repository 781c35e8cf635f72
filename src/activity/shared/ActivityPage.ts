import { COMMON_MSG, DATA_CHANGE } from '../../core/Enums';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { UIbase } from '../../ui/window/UIbase';

/**
 * A page of a tabbed activity window, around a list "root_list". While it shows, it follows every change of
 * activities and tasks.
 */
export abstract class ActivityPage extends UIbase {
  /** 0 before the first show. */
  protected m_activityId = 0;
  /** Whether the list returns to its top each time that the tab is chosen, instead of the first time only. */
  protected readonly startsAtTop: boolean = false;
  private readonly m_data: unknown[] = [];
  private visible = false;

  protected get list(): InfiniteList {
    return this.part('root_list', InfiniteList);
  }

  override _onLoad(): void {
    this.on(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => this.visible && this.follows(kind) && this.refresh());
    this.on(COMMON_MSG.TASK_CHANGE, () => this.visible && this.refresh());
  }

  override async Show(activityId: number, ..._more: unknown[]): Promise<void> {
    const isNew = activityId !== this.m_activityId;
    this.m_activityId = activityId;
    this.visible = true;
    this.refresh();
    if (!isNew && !this.startsAtTop) return;
    this.list.stopAutoScroll();
    this.list.ShowRow(this.firstRow());
  }

  override Close(): void {
    this.visible = false;
  }

  /** Shows the state as it is now. */
  protected abstract refresh(): void;

  protected follows(kind: DATA_CHANGE): boolean {
    return kind === DATA_CHANGE.ACTIVITY_UPDATE;
  }

  /** The row towards which the list scrolls when it starts. */
  protected firstRow(): number {
    return 0;
  }

  /** Keeps the place, and with the same number of rows also the cells under the player's finger. */
  protected showRows(rows: readonly unknown[]): void {
    const sameLength = rows.length === this.m_data.length;
    this.m_data.splice(0, this.m_data.length, ...rows);
    if (sameLength) this.list.Refresh();
    else this.list.setRows(this.m_data, true);
  }

  /** For a guide that leads the player away. */
  protected closeWindow(): void {
    let node = this.node.parent;
    while (node && !node.get(UIbase)?.page) node = node.parent;
    node?.get(UIbase)?.Close();
  }
}
