import { type ClipData, Clips, clickOf, type Element, type NodeProps } from '../../engine';
import { Text } from '../kit';
import { item_equip } from './item_equip';
import { item_tools } from './item_tools';
import { tile } from './TakenMark';

/** Side of an icon. Its tile leaves a little room around it, so that icons may lie side by side. */
const side = 116;

const glow: ClipData = {
  duration: 1,
  loop: true,
  tracks: {
    '': {
      opacity: [
        [0, 90, 'sineInOut'],
        [0.5, 255, 'sineInOut'],
        [1, 90],
      ],
    },
  },
};

/** The icon of an item, for layouts that hold one. Its component is `item_tools`. */
export function ItemIcon({ name = 'item_tools', ...props }: NodeProps): Element {
  return (
    <button w={side} h={side} {...props} name={name} use={item_tools} click={clickOf(item_tools, 'showTips')}>
      <sprite name="bg" w={tile} h={tile} />
      <node name="effect1" />
      <sprite name="icon" w={80} h={80} y={2} fit="inside" />
      <sprite name="border" w={tile} h={tile} />
      <node name="effect2" />
      <sprite name="piece" src="ui/piece" w={34} h={34} margins={{ left: 9, top: 9 }} active={false} />
      <Text role="count" name="num" ax={1} ay={0} margins={{ right: 12, bottom: 5 }} />
      <sprite
        name="effect_light"
        src="ui/edge"
        w={tile + 8}
        h={tile + 8}
        color="#FFF3A0"
        use={[Clips, { clips: { glow }, playOnShow: true }]}
        active={false}
      />
      <Text role="note" name="txt_name" maxWidth={150} margins={{ x: 0, bottom: -30 }} active={false} />
    </button>
  );
}

/** The icon of a piece of equipment. Its component is `item_equip`. */
export function EquipIcon({ name = 'item_equip', ...props }: NodeProps): Element {
  return (
    <button w={side} h={side} {...props} name={name} use={item_equip} click={clickOf(item_equip, 'showTips')}>
      <sprite name="bg" w={tile} h={tile} />
      <node name="effect1" />
      <sprite name="icon" w={82} h={82} y={4} fit="inside" />
      <sprite name="border" w={tile} h={tile} />
      <node name="effect2" />
      <row name="stars" gap={-4} margins={{ left: 10, top: 9 }}>
        <sprite src="ui/star_on" w={24} h={24} active={false} />
      </row>
      <sprite name="suitIcon" w={38} h={38} margins={{ right: 7, top: 7 }} active={false} />
      <Text role="count" name="level" ax={1} ay={0} margins={{ right: 12, bottom: 5 }} />
      <Text role="note" name="txt_name" maxWidth={150} margins={{ x: 0, bottom: -30 }} active={false} />
    </button>
  );
}
