import { ARENA_MSG, EGlobalId } from '../../core/Enums';
import { Label, register } from '../../engine';
import type { serverproto } from '../../net/schema';
import { resTips } from '../../ui/items/icons';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { ArenaData, arenaCost } from './ArenaData';
import { offerTickets, revenge } from './duels';

/** The attacks on the player. It shows the log that was fetched before it opened. */
export class UI_ArenaLog extends MiddleWindow {
  static {
    register(UI_ArenaLog, 'UI_ArenaLog');
  }

  override _onLoad(): void {
    this.on(ARENA_MSG.ON_ARENA_CHANGE, this.fill);
    this.part('scrollView', InfiniteList).CallBack = (entry: serverproto.ArenaBRView) =>
      ArenaData.Instance.isHaveChallengeNum() ? this.ask(() => revenge(entry)) : this.buy();
  }

  override init(): void {
    resTips(this.part('cost_icon'), arenaCost(EGlobalId.arenaFightPrice).id);
    this.fill();
  }

  /** An answer that is still under way comes after the news, and knows of it. */
  async renew(): Promise<void> {
    if (await this.ask(() => ArenaData.Instance.sendArenaLogReq(), { refused: 'quiet', reads: true })) this.fill();
  }

  private fill(): void {
    const { tickets, report } = ArenaData.Instance;
    this.part('lb_ticket', Label).text = String(tickets);
    this.part('empty_tip').active = report.length === 0;
    this.part('scrollView').active = report.length > 0;
    this.part('scrollView', InfiniteList).setRows(report, entry => Number(entry.report?.battleTime));
  }

  buy(): void {
    offerTickets();
  }
}
