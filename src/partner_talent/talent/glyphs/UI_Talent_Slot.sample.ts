import type { Sample } from '../../../gallery/sample';
import { enterExampleScholar } from '../../samples';

export default {
  before: enterExampleScholar,
  get args() {
    return [701600, 1];
  },
} satisfies Sample;
