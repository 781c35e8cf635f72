import type { Sample } from '../../gallery/sample';
import { enterExampleCollector } from '../samples';

export default {
  before: enterExampleCollector,
  get args() {
    return [202];
  },
} satisfies Sample;
