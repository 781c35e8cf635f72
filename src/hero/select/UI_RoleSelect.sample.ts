import type { Sample } from '../../gallery/sample';
import { enterExampleHeroes } from '../samples';

export default { before: enterExampleHeroes, args: [1002] } satisfies Sample;
