import { logger } from '../../core/Logger';
import type { Component, ComponentClass, Node } from '../../engine';
import { Helper } from '../../ui/Helper';

/**
 * Gives a container one pooled cell for each row and has `fill` show it.
 * False when the container has gone meanwhile or the cells cannot be loaded.
 */
export async function fillCells<Cell extends Component, Row>(
  container: Node,
  layout: string,
  type: ComponentClass<Cell>,
  rows: readonly Row[],
  fill: (cell: Cell, row: Row, index: number) => unknown,
): Promise<boolean> {
  try {
    if (!(await Helper.fillNodeFromPool(layout, container, rows.length))) return false;
    await Promise.all(container.children.map((node, i) => i < rows.length && fill(node.get(type)!, rows[i]!, i)));
    return container.valid;
  } catch (error) {
    logger.error(`The cells ${layout} cannot be shown`, error);
    return false;
  }
}
