import { burst, effect, sparks } from '../../../ui/effects/lights';

/** An arrow goes right through. */
export default effect(() => ({
  name: 'skill_pierce',
  duration: 0.5,
  lights: [
    ...[0, 1, 2].map(i =>
      burst({
        src: 'ui/ring',
        size: 80 + 24 * i,
        flat: 2.4,
        x: 46 * i - 30,
        at: 0.05 * i,
        time: 0.35,
        color: '#C8F5FF',
      }),
    ),
    burst({ src: 'ui/glow', size: 460, flat: 0.14, x: 50, time: 0.3 }),
    ...sparks({ count: 7, reach: 190, time: 0.45, size: 38, towards: 0, spread: 50, color: '#C8F5FF' }),
  ],
}));
