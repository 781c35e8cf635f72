import type { Sample } from '../../../gallery/sample';
import { enterExampleTeam } from '../../samples';

export default { before: () => enterExampleTeam() } satisfies Sample;
