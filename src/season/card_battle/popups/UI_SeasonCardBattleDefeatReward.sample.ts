import type { Sample } from '../../../gallery/sample';
import { enterExampleBattle } from '../exampleBattle';

export default { args: [1002], before: enterExampleBattle } satisfies Sample;
