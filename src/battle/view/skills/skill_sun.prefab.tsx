import { burst, effect } from '../../../ui/effects/lights';

/** A wheel of sunlight. */
export default effect(() => ({
  name: 'skill_sun',
  duration: 0.7,
  lights: [
    burst({ src: 'ui/rays', size: 520, time: 0.7, color: '#FFD75E' }),
    burst({ src: 'ui/ring', size: 360, time: 0.5, color: '#FFB13D' }),
    burst({ src: 'ui/slash', size: 440, flat: 0.33, time: 0.3, from: 0.5, angle: -70, color: '#FFF6D8' }),
  ],
}));
