import { burst, effect, sparks } from '../../../ui/effects/lights';

/** Ice shoots from the ground. */
export default effect(() => ({
  name: 'skill_frost',
  duration: 0.8,
  lights: [
    burst({ src: 'ui/glow', size: 360, time: 0.6, color: '#9EDCFF' }),
    ...[-60, 0, 60].map(x =>
      burst({
        src: 'BattleWin/bullet_ice',
        size: x ? 160 : 230,
        flat: 0.42,
        x,
        y: x ? -40 : -10,
        angle: 90 - x / 3,
        time: 0.8,
        from: 0.5,
      }),
    ),
    ...sparks({ count: 8, reach: 170, time: 0.6, size: 36, color: '#EAFBFF' }),
  ],
}));
