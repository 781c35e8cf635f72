import { register } from '../../engine';
import { UIbase } from '../window/UIbase';

/** A cell of a recycling list. Its class fills it in `UpdateContent` and hands taps to `CallBack`. */
export class InfiniteCell extends UIbase {
  static {
    register(InfiniteCell, 'InfiniteCell');
  }

  /** Cells of one identifier take each other's place. The list writes it. */
  cellIdentifier = '';
  /** The row that the cell shows; −1 while it waits for one. */
  dataIndex = -1;

  /** Shows the data of a row. The list does not wait for what comes later. */
  UpdateContent(_data: unknown): unknown {
    return undefined;
  }
}

/** A cell that hears when its row leaves the view. */
export class InfiniteCellEx extends InfiniteCell {
  static {
    register(InfiniteCellEx, 'InfiniteCellEx');
  }

  /** `position`: its place among the cells in the order in which they were placed. `count`: number of rows now. */
  OnRecycleCell(_position: number, _count: number): void {}
}
