import type { Element, NodeProps } from '../engine';
import { equipLooks } from '../ui/items/equipLooks';
import { EquipIcon } from '../ui/items/ItemIcon';
import { Text } from '../ui/kit';
import { item_equipGrid } from './item_equipGrid';
import { item_equipItem } from './item_equipItem';

const slots = Array.from({ length: 12 }, (_, i) => i + 1);
const side = 100;

/** The picture of the plainest piece for a slot, as a shadow of what belongs there. */
const plainest = (slot: number) => `Equip/ic_equip01_${String(slot).padStart(2, '0')}`;

/** Twelve slots in two rows; an empty one names what belongs there. */
export function EquipGrid({ name = 'item_equipGrid', ...props }: NodeProps): Element {
  return (
    <grid {...props} name={name} columns={6} gap={14} rowGap={8} use={item_equipGrid}>
      {slots.map(slot => (
        <node name={String(slot)} w={side} h={side} use={item_equipItem}>
          <sprite src="ui/tile_empty" w={side} h={side} />
          <sprite src={plainest(slot)} w={62} h={62} y={11} color="#7A4B22" opacity={64} />
          <Text role="note" size={21} text={equipLooks.getEquipType(slot)} y={-32} />
          <node name="Equip">
            <EquipIcon />
          </node>
        </node>
      ))}
    </grid>
  );
}
