import type { Sample } from '../../../gallery/sample';
import { enterExampleTeam, samplePartner } from '../../samples';

export default {
  before: () => enterExampleTeam(),
  get args() {
    return [samplePartner(101)];
  },
} satisfies Sample;
