import type { ClipData } from '../engine';

/** A fish that sways where it stands, once in `duration` seconds. */
export const swim = (duration: number): ClipData => ({
  duration,
  loop: true,
  tracks: {
    '': {
      dx: [
        [0, -6, 'sineInOut'],
        [duration / 2, 6, 'sineInOut'],
        [duration, -6],
      ],
      angle: [
        [0, 4, 'sineInOut'],
        [duration / 2, -4, 'sineInOut'],
        [duration, 4],
      ],
    },
  },
});
