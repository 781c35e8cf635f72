import type { Sample } from '../../../gallery/sample';
import { enterSampleTeam } from '../../samples';

export default {
  before: () => enterSampleTeam(),
  get args() {
    return [101];
  },
} satisfies Sample;
