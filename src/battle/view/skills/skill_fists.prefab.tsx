import { burst, effect } from '../../../ui/effects/lights';

/** Blow upon blow. */
export default effect(() => ({
  name: 'skill_fists',
  duration: 0.65,
  lights: [
    ...[
      [-30, 40],
      [30, -20],
      [-20, -40],
      [20, 30],
    ].flatMap(([x, y], i) => [
      burst({ src: 'ui/rays', size: 230, x, y, at: 0.12 * i, time: 0.25, color: '#FF8A4D' }),
      burst({ src: 'BattleWin/pop_combo', size: 100, x, y, at: 0.12 * i, time: 0.22, from: 0.5 }),
    ]),
  ],
}));
