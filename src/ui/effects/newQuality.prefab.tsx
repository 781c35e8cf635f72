import { burst, effect, sparks } from './lights';

/** A beam out of the ground for a piece of equipment better than any before. Code gives it the colour of the quality. */
export default effect(() => ({
  name: 'newQuality',
  duration: 1,
  lights: [
    burst({ src: 'ui/ring', size: 300, flat: 0.3, y: -10, time: 0.6 }),
    burst({ src: 'ui/glow', size: 150, flat: 4, y: 220, time: 1, from: 0.7 }),
    burst({ src: 'ui/rays', size: 330, y: 60, time: 0.9, from: 0.4 }),
    ...sparks({ count: 12, reach: 300, time: 1, size: 40, towards: 90, spread: 100, fall: 60 }),
  ],
}));
