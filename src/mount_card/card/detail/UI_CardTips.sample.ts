import type { Sample } from '../../../gallery/sample';
import { enterExampleCollector, sampleCard } from '../../samples';

export default {
  before: enterExampleCollector,
  get args() {
    return [sampleCard(50006)];
  },
} satisfies Sample;
