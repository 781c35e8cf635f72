import { hit } from './hit';
import { burst } from './lights';

export default hit('magic', '#C9A6FF', [
  burst({ src: 'ui/ring', size: 150, time: 0.4, color: '#E3CCFF' }),
  burst({ src: 'ui/spark', size: 130, time: 0.35, angle: 45 }),
]);
