import type { Sample } from '../../gallery/sample';
import { enterSampleCrusade } from './sampleCrusade';

export default { args: [1], before: enterSampleCrusade } satisfies Sample;
