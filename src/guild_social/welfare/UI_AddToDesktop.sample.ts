import { enterExampleRole } from '../../adventure/main/exampleRole';
import type { Sample } from '../../gallery/sample';

export default { before: () => enterExampleRole(true) } satisfies Sample;
