import { register } from '../../engine';
import { type InfiniteCell, InfiniteCellEx } from './InfiniteCell';
import { InfiniteList, type InfiniteListDelegate } from './InfiniteList';

/**
 * A recycling list whose cells hear when they leave the view, so that they can take along what they placed elsewhere.
 * It keeps them a little longer.
 */
export class InfiniteListEx extends InfiniteList {
  static {
    register(InfiniteListEx, 'InfiniteListEx');
  }

  protected override readonly reach = 67;

  protected override onRecycle(cell: InfiniteCell, position: number, owner: InfiniteListDelegate): void {
    if (cell instanceof InfiniteCellEx) cell.OnRecycleCell(position, owner.GetCellNumber());
  }
}
