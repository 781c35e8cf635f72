import type { ClipData, Element, NodeProps } from '../../engine';
import { equipLooks } from '../../ui/items/equipLooks';
import { EquipIcon } from '../../ui/items/ItemIcon';
import { Text } from '../../ui/kit';
import { item_equipGrid } from './item_equipGrid';
import { item_equipItem } from './item_equipItem';

const slots = Array.from({ length: 12 }, (_, i) => i + 1);
const side = 100;

/** A piece is put on. */
const flash: ClipData = {
  duration: 0.45,
  tracks: {
    plate: {
      opacity: [
        [0, 220, 'quadOut'],
        [0.45, 0],
      ],
    },
    edge: {
      opacity: [
        [0, 255, 'quadIn'],
        [0.45, 0],
      ],
      scale: [
        [0, 1, 'cubicOut'],
        [0.45, 1.35],
      ],
    },
  },
};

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
          <node name="Equip">
            <EquipIcon />
          </node>
          <clips name="item_equip_mask" of={{ flash }}>
            <shape name="plate" color="#FFFBE0" radius={18} w={side - 6} h={side - 6} opacity={0} />
            <sprite name="edge" src="ui/edge" w={side} h={side} color="#FFF3A0" opacity={0} />
          </clips>
        </node>
      ))}
    </grid>
  );
}
