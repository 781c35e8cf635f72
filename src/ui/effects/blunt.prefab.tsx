import { hit } from './hit';
import { burst } from './lights';

export default hit('blunt', '#FFC98A', [
  burst({ src: 'ui/ring', size: 170, time: 0.3 }),
  burst({ src: 'ui/ring', size: 110, time: 0.3, at: 0.08 }),
]);
