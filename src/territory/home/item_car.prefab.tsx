import { type ClipData, Clips, clickOf, type Element, prefab } from '../../engine';
import { Text } from '../../ui/kit';
import { Arrow } from '../parts';
import { item_car } from './item_car';

const nudge: ClipData = {
  duration: 0.8,
  loop: true,
  tracks: {
    mark: {
      y: [
        [0, -5, 'sineInOut'],
        [0.4, 5, 'sineInOut'],
        [0.8, -5],
      ],
    },
  },
};

/** Shows where the cart is going. */
function Heading({ name, y, color }: { name: string; y: number; color: string }): Element {
  return (
    <node
      name={name}
      x={-42}
      y={y}
      scale={0.66}
      angle={y > 0 ? 0 : 180}
      use={[Clips, { clips: { nudge }, playOnShow: true }]}
    >
      <Arrow name="mark" color={color} />
    </node>
  );
}

export default prefab(() => (
  <node name="item_car" w={134} h={860} use={item_car}>
    <node name="root">
      <node name="node_up" y={86} />
      <node name="node_down" y={-186} />
      <button name="car" w={124} h={140} click={clickOf(item_car, 'click')}>
        <shape color="#FFF6D8E0" radius={18} w={84} h={84} y={28} />
        <node name="effect" w={96} h={96} y={28} />
        <sprite name="icon" w={66} h={66} y={32} fit="inside" />
        <sprite src="UIMainWin/UI_Territory/cart" w={120} h={78} y={-36} />
        <shape color="#FFF6D8" radius={11} w={58} h={28} y={-31} />
        <Text name="lv" size={24} y={-30} />
      </button>
      <row name="timeNode" src="ui/pill_light" w={124} h={30} justify="center" y={-80}>
        <Text name="time" size={22} />
      </row>
      <row name="keepNode" src="ui/pill_purple" w={124} h={30} justify="center" y={-80}>
        <Text role="pill" name="keepTime" size={22} />
      </row>
      <Heading name="up" y={104} color="#FF7B6B" />
      <Heading name="down" y={-122} color="#6FC0FF" />
    </node>
  </node>
));
