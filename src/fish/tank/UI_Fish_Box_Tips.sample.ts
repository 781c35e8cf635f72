import type { Sample } from '../../gallery/sample';
import { enterSampleAngler, sampleFish } from '../samples';

export default { before: enterSampleAngler, args: [sampleFish(501605, 10, 25, 260, true)] } satisfies Sample;
