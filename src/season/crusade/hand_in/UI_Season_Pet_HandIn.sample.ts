import type { Sample } from '../../../gallery/sample';
import { enterExampleCrusade } from '../exampleCrusade';

export default { before: enterExampleCrusade } satisfies Sample;
