import type { Row_ItemCfg } from '../../data/rows/items';
import { Button, Label, register } from '../../engine';
import { colors, setUsable } from '../../ui/kit';
import { item_slider } from '../../ui/widgets/item_slider';
import { ItemPopup } from '../bag/ItemPopup';

/** Puts pieces together, by default as often as they suffice. */
export class UI_Bag_Compose extends ItemPopup {
  static {
    register(UI_Bag_Compose, 'UI_Bag_Compose');
  }

  override _onLoad(): void {
    this.bindTouchEnd('confirmBtn', this.use);
  }

  override init(item: Row_ItemCfg, closed?: () => void): void {
    super.init(item, closed);
    const most = item.composeNum > 0 ? Math.floor(this.stackSize / item.composeNum) : 0;
    setUsable(this.part('confirmBtn', Button), most > 0);
    const pieces = this.part('piecesLbl', Label);
    pieces.color = most ? colors.green : colors.red;
    this.part('sliderNode', item_slider).init(most || 1, most || 1, most > 0, count => {
      pieces.text = `${this.stackSize}/${count * item.composeNum}`;
    });
  }

  use(): void {
    void this.closeAndSend('合成失败', this.part('sliderNode', item_slider).useCount);
  }
}
