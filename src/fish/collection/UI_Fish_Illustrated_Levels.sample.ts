import type { Sample } from '../../gallery/sample';
import { enterSampleAngler } from '../samples';

export default { before: enterSampleAngler, args: [1, 6] } satisfies Sample;
