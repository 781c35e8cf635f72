import type { Node } from '../../engine';
import { E_REDPOINT_TYPE } from './item_redpoint';
import { RedPointMgr } from './RedPointMgr';

/** Shows or hides the plain badge of a node, for windows that decide themselves. */
export function showRedPoint(node: Node, shown: boolean | undefined, right?: number, top?: number): void {
  if (shown) RedPointMgr.Instance.show(node, E_REDPOINT_TYPE.POINT, right, top);
  else RedPointMgr.Instance.hide(node);
}

/** A red point where something can be taken, a small golden one where it can only be improved or bought. */
export function showWaiting(node: Node, waits: 'free' | 'hint' | undefined, right?: number, top?: number): void {
  if (waits)
    RedPointMgr.Instance.show(node, waits === 'free' ? E_REDPOINT_TYPE.POINT : E_REDPOINT_TYPE.HINT, right, top);
  else RedPointMgr.Instance.hide(node);
}

/** The same badge, jutting out over the corner of a button or a cell. */
export function showCornerPoint(node: Node, shown: boolean): void {
  showRedPoint(node, shown, -6, -6);
}

/** A golden point on such a corner: something there could be improved. */
export function showCornerHint(node: Node, shown: boolean): void {
  showWaiting(node, shown ? 'hint' : undefined, -6, -6);
}
