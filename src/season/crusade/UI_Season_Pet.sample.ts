import type { Sample } from '../../gallery/sample';
import { enterExampleCrusade } from './exampleCrusade';

export default { args: [1], before: enterExampleCrusade } satisfies Sample;
