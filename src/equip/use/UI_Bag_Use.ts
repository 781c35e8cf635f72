import type { Row_ItemCfg } from '../../data/rows/items';
import { register } from '../../engine';
import { item_slider } from '../../ui/widgets/item_slider';
import { dropsOf } from '../bag/giftContent';
import { ItemPopup } from '../bag/ItemPopup';

/** Opens boxes whose contents are drawn by chance. */
export class UI_Bag_Use extends ItemPopup {
  static {
    register(UI_Bag_Use, 'UI_Bag_Use');
  }

  override _onLoad(): void {
    this.bindTouchEnd('confirmBtn', this.use);
  }

  override init(item: Row_ItemCfg, closed?: () => void): void {
    super.init(item, closed);
    this.showStackOnIcon();
    this.part('sliderNode', item_slider).init(this.stackSize);
    this.listContents(dropsOf(item));
  }

  use(): void {
    if (this.checkLevel()) void this.closeAndSend('使用失败', this.part('sliderNode', item_slider).useCount);
  }
}
