import type { Sample } from '../../../gallery/sample';
import { enterSampleScholar } from '../../samples';

export default {
  before: enterSampleScholar,
  get args() {
    return [
      [700100, 703100, 700100, 701600, 705500, 702000, 704800, 700100, 703700, 702000].map(key => ({ key, value: 10 })),
    ];
  },
} satisfies Sample;
