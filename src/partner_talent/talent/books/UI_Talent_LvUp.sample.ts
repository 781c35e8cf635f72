import type { Sample } from '../../../gallery/sample';
import { enterSampleScholar } from '../../samples';

export default {
  before: enterSampleScholar,
  get args() {
    return [1, 0];
  },
} satisfies Sample;
