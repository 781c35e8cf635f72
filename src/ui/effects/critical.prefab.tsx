import { burst, effect, sparks } from './lights';

/** A star that cracks open where a critical hit lands, on top of what the blow itself leaves. */
export default effect(() => ({
  name: 'critical',
  duration: 0.5,
  lights: [
    burst({ src: 'ui/glow', size: 300, time: 0.22, color: '#FFB53D', from: 0.6 }),
    burst({ src: 'ui/slash', size: 380, flat: 0.2, time: 0.3, from: 0.5, angle: 28, color: '#FFF6D0' }),
    burst({ src: 'ui/slash', size: 380, flat: 0.2, time: 0.3, from: 0.5, angle: 152, color: '#FFF6D0' }),
    ...sparks({ count: 8, reach: 190, time: 0.5, size: 54, color: '#FFD45C' }),
  ],
}));
