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

/** The amount that was gained: it pops up, stands and rises away. */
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

/** A number or word that springs out of a fighter, rises and fades. */
export const popped: ClipData = {
  duration: 0.65,
  tracks: {
    '': {
      scale: [
        [0, 1],
        [0.08, 1.7],
        [0.15, 1],
      ],
      dy: [
        [0.15, 0, 'cubicOut'],
        [0.65, 150],
      ],
      opacity: [
        [0, 255],
        [0.52, 255],
        [0.65, 0],
      ],
    },
  },
};
