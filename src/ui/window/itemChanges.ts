import { COMMON_MSG, DATA_CHANGE } from '../../core/Enums';
import type { UIbase } from './UIbase';

/** Has a window redraw its prices when currencies or the bag change, such as after a purchase on top of it. */
export function onItemChange(owner: UIbase, redraw: () => unknown): void {
  owner.on(COMMON_MSG.RES_CHANGE, redraw);
  owner.on(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => kind === DATA_CHANGE.BAG && redraw());
}
