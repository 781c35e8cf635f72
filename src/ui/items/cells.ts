import { logger } from '../../core/Logger';
import { buildAgain, type Component, type ComponentClass, type Node, type Prefab } from '../../engine';
import { fillNodeFromPool } from './fillNodeFromPool';

// Containers with one child for each entry. Long lists that scroll are in src/ui/lists.

/**
 * Shows `count` children and gives them. Those left over are hidden; missing ones are made from the layout, or
 * without one like the first child.
 */
export function showChildren(container: Node, count: number, layout?: Prefab): Node[] {
  while (container.children.length < count) container.addChild(layout?.create() ?? buildAgain(container.children[0]!));
  for (const [index, node] of container.children.entries()) node.active = index < count;
  return container.children.slice(0, count);
}

/** `showChildren` for a layout whose root has this component. */
export function showCells<Cell extends Component>(
  container: Node,
  count: number,
  layout: Prefab,
  type: ComponentClass<Cell>,
): Cell[] {
  return showChildren(container, count, layout).map(node => node.get(type)!);
}

/**
 * Gives a container one pooled cell for each row and has `show` fill it. Rows that are given as a function are read
 * again once the cells are there. False when the container has gone meanwhile or the cells cannot be loaded.
 */
export async function fillCells<Cell extends Component, Row>(
  container: Node,
  layout: string,
  type: ComponentClass<Cell>,
  rows: readonly Row[] | (() => readonly Row[]),
  show: (cell: Cell, row: Row, index: number) => unknown,
): Promise<boolean> {
  const read = typeof rows === 'function' ? rows : () => rows;
  try {
    if (!(await fillNodeFromPool(layout, container, read().length))) return false;
    const shown = read().slice(0, container.children.length);
    await Promise.all(shown.map((row, index) => show(container.children[index]!.get(type)!, row, index)));
    return container.valid;
  } catch (error) {
    logger.error(`The cells ${layout} cannot be shown`, error);
    return false;
  }
}
