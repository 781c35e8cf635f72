import { COMMON_MSG } from '../../core/Enums';
import { register } from '../../engine';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PopWindow } from '../../ui/window/PopWindow';
import { inGroups, showingRewards } from '../shared/rewards';
import { G_HeraldData, type HeraldRow } from './HeraldData';

const groupOf = (row: HeraldRow) =>
  G_HeraldData.isReceived(row.Id) ? 'claimed' : G_HeraldData.canClaim(row) ? 'open' : 'locked';

/** The announced functions with their rewards: those to claim, those to come, those claimed. */
export class UI_FunUnlockReward extends PopWindow {
  static {
    register(UI_FunUnlockReward, 'UI_FunUnlockReward');
  }

  private rows: HeraldRow[] = [];

  private get listView(): InfiniteList {
    return this.part('listView', InfiniteList);
  }

  override InitUI(): void {
    super.InitUI();
    this.listView.CallBack = (row: HeraldRow) => this.claim(row);
    for (const event of [COMMON_MSG.HERALD_CHANGE, COMMON_MSG.FUN_UNLOCK])
      this.on(event, () => this.listView.Refresh());
  }

  override init(): void {
    const byId = G_HeraldData.rows.sort((a, b) => a.Id - b.Id);
    this.rows = inGroups(byId, groupOf, ['open', 'locked', 'claimed']);
    this.listView.setRows(this.rows);
  }

  private async claim(row: HeraldRow): Promise<void> {
    const asked = () => showingRewards(G_HeraldData.sendHeraldClaimRewardsReq(row.Id));
    if (!(await this.ask(asked, { refused: 'quiet', key: row.Id }))) return;
    this.rows = [...this.rows.filter(other => other !== row), row];
    this.listView.setRows(this.rows, true);
  }
}
