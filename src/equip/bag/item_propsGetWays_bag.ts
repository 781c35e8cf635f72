import type { Row_ItemCfg } from '../../data/rows/items';
import { Label, register } from '../../engine';
import { item_tools } from '../../ui/items/item_tools';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { GuiWindow } from '../../ui/window/GuiWindow';
import type { UI_PropsGetWays } from './UI_PropsGetWays';

/** Something in the bag that holds the item that is short. */
export class item_propsGetWays_bag extends GuiWindow {
  static {
    register(item_propsGetWays_bag, 'item_propsGetWays_bag');
  }

  row: Row_ItemCfg | undefined;
  index = -1;
  private ways: UI_PropsGetWays | undefined;

  init(row: Row_ItemCfg, index: number, ways: UI_PropsGetWays): void {
    this.ways = ways;
    this.row = row;
    this.index = index;
    this.part('item', item_tools).init(row, row.configId, 0, false, 1, false);
    this.part('itemName', Label).text = row.name;
    this.showChose();
  }

  chose(): void {
    playSound(Effect_Enum.click);
    this.ways?.chooseBag(this.index);
  }

  showChose(): void {
    this.part('choose').active = this.index === this.ways?.chooseIndex;
  }
}
