import { HOME_MSG } from '../../core/Enums';
import { player } from '../../data/player';
import { Label, register } from '../../engine';
import { resTips } from '../../ui/items/icons';
import { showAffordable } from '../../ui/items/showAffordable';
import { onItemChange } from '../../ui/window/itemChanges';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { showPrice } from '../looks';
import { TerritoryData } from '../TerritoryData';
import { refreshResources } from './refreshResources';

/** More refreshes than anybody uses in a day. */
const PLENTY = 1000;

/** Asks before the idle carts are replaced, and names the price. */
export class UI_Territory_refresh extends MiddleWindow {
  static {
    register(UI_Territory_refresh, 'UI_Territory_refresh');
  }

  private isRefreshing = false;

  override _onLoad(): void {
    onItemChange(this, this.renew);
    this.on(HOME_MSG.TERRITORY, this.renew);
  }

  /** The price of the next refresh comes before the reply to this one, and is not what the player has agreed to. */
  private renew(): void {
    if (!this.isRefreshing) this.init();
  }

  override init(): void {
    const data = TerritoryData.Instance;
    const { key, val } = data.refreshCost;
    this.part('num', Label).text = data.refreshNum < PLENTY ? String(data.refreshNum) : '不限';
    this.part('tipsOn').active = !data.refreshTips;
    this.part('freeNode').active = !val;
    this.part('costNode').active = val > 0;
    resTips(this.part('item_resType'), key);
    showPrice(this.part('lb_costnum', Label), val, player.ownNum(key));
    showAffordable(this.part('btn_confirm'), key, val);
  }

  async confim(): Promise<void> {
    this.isRefreshing = true;
    const refreshed = await this.ask(refreshResources);
    this.isRefreshing = false;
    if (refreshed) this.close();
    // After a lost reply the refresh that was free has a price.
    else if (this.valid) this.init();
  }

  changeToggle(): void {
    TerritoryData.Instance.refreshTips = !TerritoryData.Instance.refreshTips;
    this.init();
  }
}
