import { burst, effect, sparks } from '../../../ui/effects/lights';

/** A blade of starlight. */
export default effect(() => ({
  name: 'skill_starslash',
  duration: 0.6,
  lights: [
    burst({ src: 'ui/glow', size: 340, time: 0.35, color: '#8FD3FF' }),
    burst({ src: 'ui/slash', size: 440, flat: 0.33, time: 0.35, from: 0.4, angle: -48, color: '#DFF4FF' }),
    ...sparks({ count: 9, reach: 190, time: 0.6, size: 46, src: 'BattleWin/bullet_star' }),
  ],
}));
