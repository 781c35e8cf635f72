import { type Component, type ComponentClass, componentName, Layout, type Prefab, prefabs } from '../../engine';
import { BundleMgr } from '../assets/BundleMgr';

/** A layout of cells: the name of one, such as "item_rank", or one that a window brings itself. */
export type CellLayout = string | Prefab;

/** The layout if it is there already. */
export function readyLayout(cell: CellLayout | null): Prefab | null {
  return typeof cell === 'string' ? prefabs.get(cell) : cell;
}

/** Waits for the layout. Nothing, and a line in the log, when there is none. */
export async function loadLayout(cell: CellLayout | null): Promise<Prefab | undefined> {
  return typeof cell === 'string' ? BundleMgr.loadPrefeb(cell) : (cell ?? undefined);
}

/** A new cell, not yet in its list. Fails when the layout has no component of that kind. */
export function createCell<T extends Component>(layout: Prefab, type: ComponentClass<T>): T {
  const node = layout.create();
  const cell = node.get(type);
  if (cell) return cell;
  const { name } = node;
  node.destroy();
  throw new Error(`The layout "${name}" of a list's cells has no ${componentName(type)}`);
}

/** From now on the list decides how large the cell is, not what is in it. */
export function giveSizeToList({ node }: Component): void {
  const layout = node.get(Layout);
  if (layout) layout.hugX = layout.hugY = false;
}
