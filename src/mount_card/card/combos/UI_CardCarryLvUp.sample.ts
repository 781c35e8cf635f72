import type { Sample } from '../../../gallery/sample';
import { enterExampleCollector } from '../../samples';
import { CardsData } from '../CardsData';

export default {
  before: enterExampleCollector,
  get args() {
    return [CardsData.Instance.carryRow(1, 8), 7];
  },
} satisfies Sample;
