import { burst, effect, sparks } from '../../../ui/effects/lights';

/** A cloud of poison. */
export default effect(() => ({
  name: 'skill_venom',
  duration: 0.8,
  lights: [
    ...[-50, 50, 0].map((x, i) =>
      burst({
        src: 'ui/glow',
        size: 260,
        x,
        y: x ? -20 : 40,
        at: 0.08 * i,
        time: 0.6,
        color: x ? '#8FD94F' : '#A45FE0',
      }),
    ),
    ...sparks({ count: 7, reach: 170, time: 0.8, size: 40, spread: 150, src: 'BattleWin/bullet_spore' }),
  ],
}));
