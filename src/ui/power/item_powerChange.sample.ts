import type { Sample } from '../../gallery/sample';
import { item_powerChange } from './item_powerChange';

export default {
  backdrop: 'start/scene',
  last: node => node.get(item_powerChange)!.init(123_400, 2480),
} satisfies Sample;
