import type { Node } from '../../engine';
import type { Waiting } from './checks';
import { E_REDPOINT_TYPE } from './item_redpoint';
import { RedPointMgr } from './RedPointMgr';

/** What a badge says, or the picture that says it. */
export type BadgeLook = Waiting | E_REDPOINT_TYPE;

/** For windows that decide themselves: a red point where something can be taken, a small golden one for a hint. */
export function showRedPoint(node: Node, look: BadgeLook, right?: number, top?: number): void {
  const { POINT, HINT } = E_REDPOINT_TYPE;
  const type = look === 'hint' ? HINT : look === true ? POINT : look;
  if (typeof type === 'number') RedPointMgr.Instance.show(node, type, right, top);
  else RedPointMgr.Instance.hide(node);
}

/** The same badge, jutting out over the corner of a button or a cell. */
export function showCornerPoint(node: Node, waits: Waiting): void {
  showRedPoint(node, waits, -6, -6);
}

/** A golden point on such a corner: something there can be improved. */
export function showCornerHint(node: Node, shown: boolean | undefined): void {
  showCornerPoint(node, shown && 'hint');
}
