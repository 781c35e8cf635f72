import { burst, effect, sparks } from '../../../ui/effects/lights';

/** Stars whirl in rings of night. */
export default effect(() => ({
  name: 'skill_galaxy',
  duration: 0.8,
  lights: [
    burst({ src: 'ui/glow', size: 420, time: 0.7, color: '#6B4FD8' }),
    ...[25, -25].map((angle, i) =>
      burst({ src: 'ui/ring', size: 400, flat: 0.35, angle, at: 0.12 * i, time: 0.6, color: '#D9C8FF' }),
    ),
    ...sparks({ count: 11, reach: 200, time: 0.8, size: 42, src: 'BattleWin/bullet_star' }),
  ],
}));
