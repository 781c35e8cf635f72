import type { Sample } from '../../gallery/sample';
import { enterSampleAngler, sampleCatch } from '../samples';

export default { before: enterSampleAngler, args: [sampleCatch(), 1] } satisfies Sample;
