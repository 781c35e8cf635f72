import { burst, effect } from '../../../ui/effects/lights';

/** Two cuts out of the dark. */
export default effect(() => ({
  name: 'skill_shadow',
  duration: 0.6,
  lights: [
    burst({ src: 'ui/glow', size: 380, time: 0.6, from: 0.6, color: '#4B2A86' }),
    burst({ src: 'ui/slash', size: 380, flat: 0.25, time: 0.3, from: 0.5, angle: -40, color: '#D9B8FF' }),
    burst({ src: 'ui/slash', size: 380, flat: 0.25, at: 0.2, time: 0.3, from: 0.5, angle: 40, color: '#D9B8FF' }),
  ],
}));
