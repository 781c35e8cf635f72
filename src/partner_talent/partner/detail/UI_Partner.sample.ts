import type { Sample } from '../../../gallery/sample';
import { enterSampleTeam, samplePartner } from '../../samples';

export default {
  before: () => enterSampleTeam(),
  get args() {
    return [samplePartner(101)];
  },
} satisfies Sample;
