import { burst, effect, sparks } from '../../../ui/effects/lights';
import { colors } from '../../../ui/kit';

/** Light stands over a fighter who gets up again. */
export default effect(() => ({
  name: 'skill_revival',
  duration: 0.9,
  lights: [
    burst({ src: 'ui/ring', size: 320, flat: 0.3, time: 0.6, color: colors.shine }),
    burst({ src: 'ui/beam', size: 220, flat: 1.8, y: 180, time: 0.9, from: 0.8, color: '#FFF0B0' }),
    ...sparks({ count: 8, reach: 300, time: 0.9, size: 40, spread: 50, color: colors.shine }),
  ],
}));
