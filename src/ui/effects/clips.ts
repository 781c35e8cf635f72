import type { ClipData } from '../../engine';

/** A counter that has just grown: a short swell. */
export const gain: ClipData = {
  duration: 0.35,
  tracks: {
    '': {
      scale: [
        [0, 1, 'cubicOut'],
        [0.12, 1.25, 'cubicInOut'],
        [0.35, 1],
      ],
    },
  },
};

/** The amount that was gained: it pops up, stays a moment and rises away. */
export const gained: ClipData = {
  duration: 1.1,
  tracks: {
    '': {
      opacity: [
        [0, 0],
        [0.1, 255],
        [0.7, 255, 'quadIn'],
        [1.1, 0],
      ],
      scale: [
        [0, 0.5, 'backOut'],
        [0.25, 1],
      ],
      dy: [
        [0, 0],
        [0.6, 14, 'quadIn'],
        [1.1, 60],
      ],
    },
  },
};
