import { effect, pulse, wheel } from '../../ui/effects/lights';

export default effect(() => ({
  name: 'item_ball_effect',
  duration: 0.5,
  loop: true,
  lights: [
    wheel({ size: 130, color: '#BFE6FF', time: 0.5 }),
    pulse({ src: 'ui/glow', size: 130, time: 0.5, color: '#4F9DFF', low: 220, high: 255 }),
    pulse({ src: 'ui/spark', size: 76, time: 0.5, color: '#FFFFFF', low: 255, high: 255 }),
  ],
}));
