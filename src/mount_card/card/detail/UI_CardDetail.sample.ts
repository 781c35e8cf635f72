import type { Sample } from '../../../gallery/sample';
import { enterSampleCollector, sampleCard } from '../../samples';

export default {
  before: enterSampleCollector,
  get args() {
    return [sampleCard(50004)];
  },
} satisfies Sample;
