import { hit } from './hit';
import { burst } from './lights';

export default hit('slash', '#FFF0B0', [
  burst({ src: 'ui/slash', size: 210, flat: 0.33, time: 0.25, from: 0.5, angle: -35 }),
  burst({ src: 'ui/slash', size: 150, flat: 0.33, time: 0.25, at: 0.07, from: 0.5, angle: 205, color: '#FFF0B0' }),
]);
