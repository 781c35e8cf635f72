import type { Sample } from '../../gallery/sample';
import { enterExampleAngler } from '../samples';

export default { before: enterExampleAngler, args: [1, 6] } satisfies Sample;
