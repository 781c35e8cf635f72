import { colors } from '../kit';
import { burst, effect, sparks } from './lights';

/** Something in a window became better: a ring of light and stars that fly apart. */
export default effect(() => ({
  name: 'item_UIeffect_levelUp',
  duration: 1,
  lights: [
    burst({ src: 'ui/glow', size: 420, time: 0.6, color: '#FFE58A' }),
    burst({ src: 'ui/ring', size: 460, time: 0.7, color: '#FFF6D8' }),
    ...sparks({ count: 14, reach: 270, time: 0.95, size: 56, color: colors.shine }),
  ],
}));
