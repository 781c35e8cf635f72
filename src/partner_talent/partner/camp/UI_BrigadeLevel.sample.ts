import type { Sample } from '../../../gallery/sample';
import { enterSampleTeam } from '../../samples';

export default { before: () => enterSampleTeam() } satisfies Sample;
