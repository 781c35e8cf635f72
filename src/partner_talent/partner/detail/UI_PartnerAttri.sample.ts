import type { Sample } from '../../../gallery/sample';
import { enterExampleTeam } from '../../samples';

export default {
  before: () => enterExampleTeam(),
  get args() {
    return [101];
  },
} satisfies Sample;
