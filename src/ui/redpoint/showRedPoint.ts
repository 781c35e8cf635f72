import type { Node } from '../../engine';
import { E_REDPOINT_TYPE } from './item_redpoint';
import { RedPointMgr } from './RedPointMgr';

/** Shows or hides the plain badge of a node, for windows that decide themselves. */
export function showRedPoint(node: Node, shown: boolean | undefined, right?: number, top?: number): void {
  if (shown) RedPointMgr.Instance.show(node, E_REDPOINT_TYPE.POINT, right, top);
  else RedPointMgr.Instance.hide(node);
}

/** The same badge, jutting out over the corner of a button or a cell. */
export function showCornerPoint(node: Node, shown: boolean): void {
  showRedPoint(node, shown, -6, -6);
}
