import type { Node } from '../engine';

/**
 * Believable content for the picture of a page or widget. It is in `NAME.sample.ts` beside the layout
 * and fills data objects as the server would, or the nodes themselves.
 */
export interface Sample {
  /** Arguments of the opening. */
  args?: unknown[];
  /** A picture behind everything, for widgets that lie over scenery. */
  backdrop?: string;
  /** Before the page opens. */
  before?(): unknown;
  /** Once it is open. */
  after?(node: Node): unknown;
  /** When everything else stands still, just before the picture: for what shows only for a moment. */
  last?(node: Node): unknown;
}
