import { hit } from '../../ui/effects/hit';
import { burst } from '../../ui/effects/lights';

export default hit('item_boom_effect', '#8FCBFF', [
  burst({ src: 'ui/ring', size: 240, time: 0.4, color: '#E3F4FF' }),
  burst({ src: 'ui/spark', size: 200, time: 0.3, angle: 45 }),
]);
