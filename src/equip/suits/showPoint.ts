import type { Node } from '../../engine';
import { RedPointMgr } from '../../ui/redpoint/RedPointMgr';

/** Puts a red point on a button of the suit windows, or takes it off. */
export function showPoint(button: Node, shown: boolean): void {
  if (shown) RedPointMgr.Instance.show(button);
  else RedPointMgr.Instance.hide(button);
}
