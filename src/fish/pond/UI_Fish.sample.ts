import type { Sample } from '../../gallery/sample';
import { enterSampleAngler } from '../samples';

export default {
  before: enterSampleAngler,
  // Past the weather banner.
  last(node) {
    node.find('weatherUI')!.active = false;
    node.child('root')!.opacity = 255;
  },
} satisfies Sample;
