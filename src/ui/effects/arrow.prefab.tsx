import { hit } from './hit';
import { burst } from './lights';

export default hit('arrow', '#C8F5FF', [burst({ src: 'ui/spark', size: 120, time: 0.25, from: 0.4 })]);
