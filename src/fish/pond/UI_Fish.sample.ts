import type { Sample } from '../../gallery/sample';
import { enterExampleAngler } from '../samples';

export default {
  before: enterExampleAngler,
  // Past the weather banner.
  last(node) {
    node.find('weatherUI')!.active = false;
    node.child('root')!.opacity = 255;
  },
} satisfies Sample;
