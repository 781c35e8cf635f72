import type { Sample } from '../../gallery/sample';
import { enterSampleAngler } from '../samples';

export default { before: enterSampleAngler } satisfies Sample;
