import type { Sample } from '../../gallery/sample';
import { enterExampleAngler } from '../samples';

export default { before: enterExampleAngler } satisfies Sample;
