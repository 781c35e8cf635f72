import { BAG_MSG, COMMON_MSG } from '../../core/Enums';
import { register } from '../../engine';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { BagData } from '../BagData';

export const cellsPerRow = 5;
const leastRows = 6;

/** All stacks of the bag in a grid, with one empty row below the last. */
export class UI_Bag extends MiddleWindow {
  static {
    register(UI_Bag, 'UI_Bag');
  }

  override _onLoad(): void {
    this.on(BAG_MSG.BAG_REFRESH, () => this.fill(true));
    // A restored connection brings the bag anew.
    this.on(COMMON_MSG.ROLE_DATA_STARTUP, () => this.fill(true));
  }

  override init(): void {
    this.fill(false);
  }

  private fill(keepPosition: boolean): void {
    const items = BagData.Instance.items ?? [];
    const length = Math.max(leastRows, Math.ceil(items.length / cellsPerRow) + 1);
    const rows = Array.from({ length }, (_, row) => items.slice(row * cellsPerRow, (row + 1) * cellsPerRow));
    this.part('list', InfiniteList).setRows(rows, keepPosition);
  }
}
