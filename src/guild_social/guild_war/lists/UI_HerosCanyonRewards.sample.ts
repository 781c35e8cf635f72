import type { Sample } from '../../../gallery/sample';
import { enterSampleWar } from '../sampleWar';

export default { before: enterSampleWar } satisfies Sample;
