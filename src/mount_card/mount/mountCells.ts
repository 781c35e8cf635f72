import type { Row_MountCfg } from '../../data/rows/items';
import type { Node } from '../../engine';
import { item_Mount } from './item_Mount';
import itemPrefab from './item_Mount.prefab';

/** Gives a container a cell for each mount, using again those that it has. */
export function fillMountCells(
  container: Node,
  mounts: readonly Row_MountCfg[],
  onSelect: (cell: item_Mount) => void,
): item_Mount[] {
  while (container.children.length < mounts.length) container.addChild(itemPrefab.create());
  for (const [i, node] of container.children.entries()) node.active = i < mounts.length;
  return mounts.map((mount, i) => {
    const cell = container.children[i]!.get(item_Mount)!;
    cell.bindData(mount, () => onSelect(cell));
    return cell;
  });
}
