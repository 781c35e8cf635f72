import { burst, effect, sparks } from '../../../ui/effects/lights';

/** Rockets burst in three colours. */
export default effect(() => ({
  name: 'skill_fireworks',
  duration: 0.9,
  lights: [
    ...(['#FF7AA8', '#FFD75E', '#7AE0FF'] as const).flatMap((color, i) => {
      const place = { x: 70 * (i - 1), y: i === 1 ? 120 : 40, at: 0.18 * i, time: 0.5, color };
      return [burst({ src: 'ui/rays', size: 220, ...place }), ...sparks({ count: 8, reach: 120, size: 40, ...place })];
    }),
  ],
}));
