import type { Sample } from '../../../gallery/sample';
import { enterExampleScholar } from '../../samples';

export default {
  before: enterExampleScholar,
  get args() {
    return [[{ key: 701600, value: 10 }]];
  },
} satisfies Sample;
