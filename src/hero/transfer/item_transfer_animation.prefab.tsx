import { burst, effect, type Light, sparks } from '../../ui/effects/lights';
import { colors } from '../../ui/kit';

const gold = colors.shine;
/** The moment at which the gathered light bursts. */
const peak = 1.3;

const column: Light = {
  element: <sprite src="ui/beam" w={440} h={1100} ay={0} y={-40} color={gold} opacity={0} />,
  track: {
    opacity: [
      [0, 0],
      [peak, 255],
      [2.4, 0],
    ],
    scaleX: [
      [0, 0.2, 'cubicIn'],
      [peak, 1, 'cubicOut'],
      [2.4, 1.5],
    ],
  },
};

/** The hero floats up in the light and lands with the new rank. */
const hero: Light = {
  name: 'roleNode',
  element: <node />,
  track: {
    y: [
      [0, 0, 'sineInOut'],
      [peak, 150],
      [1.9, 170, 'cubicIn'],
      [2.15, 0],
    ],
  },
};

export default effect(() => ({
  name: 'item_transfer_animation',
  duration: 2.6,
  lights: [
    ...[0, 0.4, 0.8, 2.15].map(at => burst({ src: 'ui/ring', size: 720, flat: 0.3, at, time: 0.45, color: gold })),
    column,
    burst({ src: 'ui/rays', size: 1300, y: 340, at: peak, time: 1.2 }),
    hero,
    ...sparks({ count: 12, reach: 620, spread: 50, time: peak, size: 54, color: gold }),
    burst({ src: 'ui/glow', size: 1500, y: 340, at: peak - 0.1, time: 0.6, color: '#FFF6D8' }),
    burst({ src: 'ui/ring', size: 1100, y: 340, at: peak, time: 0.7, color: '#FFF6D8' }),
    ...sparks({ count: 18, reach: 480, y: 340, at: peak, time: 1.2, size: 70, fall: 160, src: 'ui/star_on' }),
  ],
}));
