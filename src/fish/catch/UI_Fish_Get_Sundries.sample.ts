import type { Sample } from '../../gallery/sample';
import { enterSampleAngler, sampleFish } from '../samples';

export default { before: enterSampleAngler, args: [sampleFish(504901, 1, 0, 0)] } satisfies Sample;
