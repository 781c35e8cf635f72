import { burst, effect, sparks } from '../../../ui/effects/lights';

/** Leaves rise in green light. */
export default effect(() => ({
  name: 'skill_bloom',
  duration: 0.8,
  lights: [
    burst({ src: 'ui/ring', size: 300, flat: 0.3, y: -90, time: 0.6, color: '#9BE87A' }),
    burst({ src: 'ui/beam', size: 200, flat: 1.6, y: 50, time: 0.7, from: 0.7, color: '#B9F5A0' }),
    ...sparks({ count: 8, reach: 230, y: -60, time: 0.8, size: 46, spread: 70, src: 'BattleWin/bullet_leaf' }),
  ],
}));
