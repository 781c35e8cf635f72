import { clockToLeftTimeText, HOUR_SECONDS } from '../../core/common/durations';
import type { Row_ItemCfg } from '../../data/rows/items';
import { Label, register } from '../../engine';
import { G_RoleHeadData } from '../../hero/heads/RoleHeadData';
import { showTips } from '../../ui/feedback/tips';
import { item_slider } from '../../ui/widgets/item_slider';
import { BagData } from '../BagData';
import { ItemPopup } from '../bag/ItemPopup';

/** Prolongs a head or frame that the player has for a time only. */
export class UI_Bag_Renewals extends ItemPopup {
  static {
    register(UI_Bag_Renewals, 'UI_Bag_Renewals');
  }

  override _onLoad(): void {
    this.bindTouchEnd('btn_confirm', this.renew);
    this.followBag();
  }

  override init(item: Row_ItemCfg, closed?: () => void): void {
    super.init(item, closed);
    this.showStackOnIcon();
    this.part('sliderNode', item_slider).init(this.stackSize, 1, true, count => this._updateRenewalsTime(count));
  }

  _updateRenewalsTime(count: number): void {
    const hours = G_RoleHeadData.getConfigByItemId(this.item.configId, this.item.config.ResType)?.Time ?? 0;
    this.part('txt_renewals_time', Label).text = clockToLeftTimeText(HOUR_SECONDS * hours * count);
  }

  private async renew(): Promise<void> {
    const count = this.part('sliderNode', item_slider).useCount;
    if (!(await this.ask(() => BagData.Instance.useItem(this.item, count), { key: this.item.configId }))) return;
    void showTips('txt_headframe_poptips');
    this.showRest();
  }
}
