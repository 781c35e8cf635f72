import { burst, effect, sparks } from '../../ui/effects/lights';
import { colors } from '../../ui/kit';

/** A hero has joined or broken through: light rises from the ground and stars fly. */
export default effect(() => ({
  name: 'item_hero_stageUpAni',
  duration: 1.1,
  lights: [
    burst({ src: 'ui/ring', size: 460, flat: 0.25, y: -155, time: 0.7, color: colors.shine }),
    burst({ src: 'ui/beam', size: 300, flat: 1.2, from: 0.7, time: 0.9, color: '#FFF3B0' }),
    ...sparks({ count: 14, reach: 250, at: 0.1, time: 1, size: 48, fall: 60, src: 'ui/star_on' }),
  ],
}));
