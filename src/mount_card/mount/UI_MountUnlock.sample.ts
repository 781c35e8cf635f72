import type { Sample } from '../../gallery/sample';
import { enterSampleCollector } from '../samples';

export default {
  before: enterSampleCollector,
  get args() {
    return [202];
  },
} satisfies Sample;
