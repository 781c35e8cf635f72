import { colors } from '../kit';
import { burst, effect, sparks } from './lights';

const gold = colors.shine;

/** A figure gained a level: light rises around it from the ground. */
export default effect(() => ({
  name: 'levelup_role',
  duration: 1.3,
  lights: [
    burst({ src: 'ui/ring', size: 260, flat: 0.35, y: -150, time: 0.7, color: gold }),
    burst({ src: 'ui/ring', size: 200, flat: 0.35, y: -150, at: 0.2, time: 0.7 }),
    burst({ src: 'ui/beam', size: 180, flat: 1.6, y: -10, time: 1.1, from: 0.75, color: gold }),
    ...sparks({ count: 9, reach: 210, towards: 90, spread: 60, y: -150, at: 0.1, time: 1.1, size: 44, color: gold }),
  ],
}));
