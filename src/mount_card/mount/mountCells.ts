import type { Row_MountCfg } from '../../data/rows/items';
import type { Node } from '../../engine';
import { showCells } from '../../ui/items/cells';
import { item_Mount } from './item_Mount';
import itemPrefab from './item_Mount.prefab';

/** Gives a container a cell for each mount, using again those that it has. */
export function fillMountCells(
  container: Node,
  mounts: readonly Row_MountCfg[],
  onSelect: (cell: item_Mount) => void,
): item_Mount[] {
  const cells = showCells(container, mounts.length, itemPrefab, item_Mount);
  for (const [i, cell] of cells.entries()) cell.bindData(mounts[i]!, () => onSelect(cell));
  return cells;
}
