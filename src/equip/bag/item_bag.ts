import type { Row_ItemCfg } from '../../data/rows/items';
import { register } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { item_tools } from '../../ui/items/item_tools';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { BagData } from '../BagData';

/** One place of the bag, with a stack or empty. */
export class item_bag extends GuiWindow {
  static {
    register(item_bag, 'item_bag');
  }

  private item: Row_ItemCfg | undefined;

  init(stack: Row_ItemCfg | undefined): void {
    const item = stack?.num ? stack : undefined;
    this.item = item;
    this.part('content').active = item !== undefined;
    if (item) this.part('item_tools', item_tools).init(item, item.configId, item.num);
    this.showRedPoint();
  }

  showRedPoint(): void {
    showRedPoint(this.node, this.item && BagData.Instance.isRowRed(this.item), -5, -10);
  }

  onClick(): void {
    playSound(Effect_Enum.click);
    if (this.item) GameMgr.Instance.useItem(this.item, undefined, 'bag');
  }
}

/** A row of places: the unit in which the bag's list recycles. */
export class item_bag_row extends InfiniteCell {
  static {
    register(item_bag_row, 'item_bag_row');
  }

  override UpdateContent(stacks: readonly Row_ItemCfg[]): void {
    for (const [i, cell] of this.node.all(item_bag).entries()) cell.init(stacks[i]);
  }
}
