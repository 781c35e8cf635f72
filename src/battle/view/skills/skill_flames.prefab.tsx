import { burst, effect, sparks } from '../../../ui/effects/lights';

/** Fire springs up. */
export default effect(() => ({
  name: 'skill_flames',
  duration: 0.75,
  lights: [
    burst({ src: 'ui/glow', size: 360, time: 0.6, color: '#FF7A2B' }),
    ...[-70, 60, 0].map((x, i) =>
      burst({ src: 'ui/flame', size: 110 + 22 * i, flat: 1.3, x, y: -30, at: 0.1 * i, time: 0.5 }),
    ),
    ...sparks({ count: 7, reach: 210, at: 0.1, time: 0.65, size: 36, spread: 80, color: '#FFC23D' }),
  ],
}));
