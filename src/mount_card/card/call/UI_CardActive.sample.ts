import type { Sample } from '../../../gallery/sample';
import { enterSampleCollector } from '../../samples';
import { UI_CardActive } from './UI_CardActive';

export default {
  before: enterSampleCollector,
  get args() {
    return [1504];
  },
  after: node => node.get(UI_CardActive)!.unscheduleAll(),
} satisfies Sample;
