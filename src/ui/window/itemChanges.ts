import { DATA_CHANGE } from '../../core/Enums';
import type { UIbase } from './UIbase';

/** Has a window redraw its prices when currencies or the bag change, such as after a purchase on top of it. */
export function onItemChange(owner: UIbase, redraw: () => unknown): void {
  owner.onChangeOf([DATA_CHANGE.ROLE, DATA_CHANGE.BAG], redraw);
}
