import { type ClipData, type Element, prefab } from '../../engine';
import { EquipIcon } from '../../ui/items/ItemIcon';

// What a slot of worn equipment builds when it first needs it: twelve slots open with the main screen.

export const side = 100;

export const pieceFace = prefab(() => (
  <node name="Equip">
    <EquipIcon />
  </node>
));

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

export const flashFace = (): Element => (
  <clips name="item_equip_mask" of={{ flash }}>
    <shape name="plate" color="#FFFBE0" radius={18} w={side - 6} h={side - 6} opacity={0} />
    <sprite name="edge" src="ui/edge" w={side} h={side} color="#FFF3A0" opacity={0} />
  </clips>
);
