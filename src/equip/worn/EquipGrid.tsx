import type { Element, NodeProps } from '../../engine';
import { item_equipGrid } from './item_equipGrid';
import { item_equipItem } from './item_equipItem';
import { side } from './slotFaces';

const slots = Array.from({ length: 12 }, (_, i) => i + 1);

/** Twelve slots in two rows; an empty one names what belongs there. */
export function EquipGrid({ name = 'item_equipGrid', ...props }: NodeProps): Element {
  return (
    <grid {...props} name={name} columns={6} gap={14} rowGap={8} use={item_equipGrid}>
      {slots.map(slot => (
        <node name={String(slot)} w={side} h={side} use={item_equipItem} />
      ))}
    </grid>
  );
}
