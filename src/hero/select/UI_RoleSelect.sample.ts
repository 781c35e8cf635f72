import type { Sample } from '../../gallery/sample';
import { enterSampleHeroes } from '../samples';

export default { before: enterSampleHeroes, args: [1002] } satisfies Sample;
