import { type ClipData, prefab } from '../../../engine';
import { colors } from '../../../ui/kit';

const spring: ClipData = {
  duration: 0.4,
  tracks: {
    box: {
      scale: [
        [0, 0, 'backOut'],
        [0.4, 1],
      ],
    },
  },
};

/** The dragon's chest. Its origin lies above the ground by what the hero's way to it takes off. */
export default prefab(() => (
  <clips name="chest" of={{ spring }} play>
    <node name="box" y={-6}>
      <sprite src="ui/halo" w={240} h={240} color={colors.shine} />
      <sprite src="UIMain/item_box_5" w={116} h={116} />
    </node>
  </clips>
));
