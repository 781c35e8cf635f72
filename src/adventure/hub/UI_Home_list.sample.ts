import type { Sample } from '../../gallery/sample';
import { enterExampleRole } from '../main/exampleRole';

export default { before: () => enterExampleRole(true) } satisfies Sample;
