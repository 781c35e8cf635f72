import type { Sample } from '../../gallery/sample';
import { enterExampleAngler, sampleFish } from '../samples';

export default { before: enterExampleAngler, args: [sampleFish(504901, 1, 0, 0)] } satisfies Sample;
