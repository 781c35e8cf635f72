import type { Sample } from '../../../gallery/sample';
import { enterExampleBattle } from '../exampleBattle';

export default { args: [2], before: enterExampleBattle } satisfies Sample;
