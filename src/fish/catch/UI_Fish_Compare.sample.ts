import type { Sample } from '../../gallery/sample';
import { enterExampleAngler, sampleCatch } from '../samples';

export default { before: enterExampleAngler, args: [sampleCatch(), 1] } satisfies Sample;
