import type { Sample } from '../../../gallery/sample';
import { enterSampleCrusade } from '../sampleCrusade';

export default { before: enterSampleCrusade } satisfies Sample;
