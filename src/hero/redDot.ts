import type { Node } from '../engine';
import { RedPointMgr } from '../ui/redpoint/RedPointMgr';

/** Puts a red point on the corner of a node, or takes it away. */
export function setRedDot(node: Node, on: boolean): void {
  if (on) RedPointMgr.Instance.show(node, undefined, -6, -6);
  else RedPointMgr.Instance.hide(node);
}
