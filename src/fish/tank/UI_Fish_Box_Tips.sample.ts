import type { Sample } from '../../gallery/sample';
import { enterExampleAngler, sampleFish } from '../samples';

export default { before: enterExampleAngler, args: [sampleFish(501605, 10, 25, 260, true)] } satisfies Sample;
