import { burst, effect, sparks } from '../../../ui/effects/lights';

/** A wave breaks. */
export default effect(() => ({
  name: 'skill_tide',
  duration: 0.7,
  lights: [
    burst({ src: 'BattleWin/wave', size: 260, x: -20, time: 0.5, from: 0.5 }),
    burst({ src: 'ui/ring', size: 380, flat: 0.3, y: -90, time: 0.5, color: '#6CC7F2' }),
    ...sparks({ count: 10, reach: 220, time: 0.7, size: 40, towards: 70, spread: 130, fall: 150, src: 'ui/drop' }),
  ],
}));
