import type { Sample } from '../../../gallery/sample';
import { enterSampleCollector } from '../../samples';
import { CardsData } from '../CardsData';

export default {
  before: enterSampleCollector,
  get args() {
    return [CardsData.Instance.carryRow(1, 8), 7];
  },
} satisfies Sample;
