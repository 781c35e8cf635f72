import { HOME_MSG } from '../../core/Enums';
import { register } from '../../engine';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { TerritoryData } from '../TerritoryData';

/** What the player gathered and what others took, newest first. */
export class UI_Territory_log extends MiddleWindow {
  static {
    register(UI_Territory_log, 'UI_Territory_log');
  }

  override _onLoad(): void {
    // Somebody may have won a cart.
    for (const event of [HOME_MSG.TERRITORY, HOME_MSG.TERRITORY_RES]) this.on(event, this.renew);
  }

  private async renew(): Promise<void> {
    if (this.isClose) return;
    if (await this.ask(() => TerritoryData.Instance.getLog(), { refused: 'quiet', reads: true, key: 'list' }))
      this.init();
  }

  override init(): void {
    const records = TerritoryData.Instance.log?.data ?? [];
    this.part('empty').active = !records.length;
    this.part('list').active = records.length > 0;
    this.part('list', InfiniteList).setRows(records, ({ time, gatherId }) => `${time}/${gatherId}`);
  }
}
