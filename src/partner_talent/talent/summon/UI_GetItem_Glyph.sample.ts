import type { Sample } from '../../../gallery/sample';
import { enterSampleScholar } from '../../samples';

export default {
  before: enterSampleScholar,
  get args() {
    return [[{ key: 701600, value: 10 }]];
  },
} satisfies Sample;
