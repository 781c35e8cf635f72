import { type ClipData, type Element, type NodeProps, prefab } from '../../engine';

/** Taps from below at the origin, and leaves a ring where it touched. */
const tap: ClipData = {
  duration: 1,
  loop: true,
  tracks: {
    glove: {
      x: [
        [0, 42, 'sineInOut'],
        [0.4, 20, 'sineInOut'],
        [1, 42],
      ],
      y: [
        [0, -62, 'sineInOut'],
        [0.4, -40, 'sineInOut'],
        [1, -62],
      ],
      scale: [
        [0, 1, 'sineInOut'],
        [0.4, 0.9, 'sineInOut'],
        [1, 1],
      ],
    },
    ring: {
      opacity: [
        [0, 0, 'step'],
        [0.4, 230, 'quadIn'],
        [1, 0],
      ],
      scale: [
        [0.4, 0.2, 'cubicOut'],
        [1, 1],
      ],
    },
  },
};

/** The finger that shows where to tap: its first child moves. */
export const Finger = (props: NodeProps): Element => (
  <node {...props}>
    <clips name="finger" of={{ tap }} play>
      <sprite name="ring" src="ui/ring" w={110} h={110} color="#FFF6D8" />
      <sprite name="glove" src="ui/finger" w={96} h={96} angle={24} />
    </clips>
  </node>
);

export default prefab(() => <Finger name="item_finger" />);
