import type { Sample } from '../../../gallery/sample';
import { enterExampleTeam } from '../../samples';

export default { before: () => enterExampleTeam(true) } satisfies Sample;
