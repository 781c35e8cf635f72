import { effect, pulse, wheel } from './lights';

/** Light behind an item worth a second look. */
export default effect(() => ({
  name: 'itembackground',
  duration: 6,
  loop: true,
  w: 100,
  h: 100,
  lights: [
    wheel({ size: 150, time: 6, color: '#FFFFFF' }),
    pulse({ src: 'ui/glow', size: 130, time: 6, low: 120, high: 200, color: '#FFF0B0' }),
  ],
}));
