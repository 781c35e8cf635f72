import { type ClipData, Clips, clickOf, prefab } from '../../engine';
import { item_airship } from './item_airship';

const bob: ClipData = {
  duration: 4,
  loop: true,
  tracks: {
    '': {
      y: [
        [0, -8, 'sineInOut'],
        [2, 8, 'sineInOut'],
        [4, -8],
      ],
    },
  },
};

export default prefab(() => (
  <button
    name="item_airship"
    w={150}
    h={120}
    transition="none"
    use={item_airship}
    click={clickOf(item_airship, 'onClick')}
  >
    <node use={[Clips, { clips: { bob } }]}>
      <skeleton src="Spine/Others/airship" play="move" scale={0.62} y={16} />
    </node>
  </button>
));
