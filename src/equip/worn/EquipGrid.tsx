import type { Element, NodeProps } from '../../engine';
import { equipLooks } from '../../ui/items/equipLooks';
import { Text } from '../../ui/kit';
import { item_equipGrid } from './item_equipGrid';
import { item_equipItem } from './item_equipItem';
import { side } from './slotFaces';

const slots = Array.from({ length: 12 }, (_, i) => i + 1);

/** Twelve slots in two rows; an empty one names what belongs there. */
export function EquipGrid({ name = 'item_equipGrid', ...props }: NodeProps): Element {
  return (
    <grid {...props} name={name} columns={6} gap={14} rowGap={8} use={item_equipGrid}>
      {slots.map(slot => (
        <node name={String(slot)} w={side} h={side} use={item_equipItem}>
          <node name="empty">
            <sprite src="ui/slot" w={side} h={side} />
            <sprite src={`Equip/slot_${slot}`} w={62} h={62} y={12} />
            <Text role="pill" size={21} text={equipLooks.getEquipType(slot)} y={-31} />
          </node>
        </node>
      ))}
    </grid>
  );
}
