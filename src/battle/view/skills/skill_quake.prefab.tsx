import { burst, effect, sparks } from '../../../ui/effects/lights';

/** The ground bursts. */
export default effect(() => ({
  name: 'skill_quake',
  duration: 0.65,
  lights: [
    burst({ src: 'ui/ring', size: 420, flat: 0.3, y: -90, time: 0.5, color: '#FFD9A0' }),
    burst({ src: 'ui/glow', size: 300, y: -40, time: 0.3, color: '#FFC95C' }),
    ...sparks({ count: 9, reach: 220, y: -80, time: 0.65, size: 52, spread: 120, fall: 170, src: 'BattleWin/rock' }),
  ],
}));
