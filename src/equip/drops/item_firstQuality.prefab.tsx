import { type ClipData, prefab } from '../../engine';
import { Text } from '../../ui/kit';

/** It springs up, stands long enough to be read, and fades. */
const appear: ClipData = {
  duration: 2,
  tracks: {
    words: {
      scale: [
        [0, 0.3, 'backOut'],
        [0.25, 1, 'step'],
        [2, 1],
      ],
      opacity: [
        [0, 0],
        [0.1, 255],
        [1.7, 255],
        [2, 0],
      ],
    },
    rays: {
      angle: [
        [0, 0],
        [2, -60],
      ],
      scale: [
        [0, 0.2, 'cubicOut'],
        [0.35, 1],
        [2, 1.1],
      ],
      opacity: [
        [0, 0],
        [0.15, 230],
        [1.4, 230],
        [1.9, 0],
      ],
    },
  },
};

/** Tells of the first piece of a quality in a player's life. */
export default prefab(() => (
  <clips name="item_firstQuality" of={{ appear }} play y={412}>
    <sprite name="rays" src="ui/rays" w={460} h={460} />
    <row name="words" src="ui/strip" padding={{ left: 84, right: 84, top: 14, bottom: 14 }}>
      <Text role="sceneLarge" name="text" />
    </row>
  </clips>
));
