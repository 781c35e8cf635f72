import type { Sample } from '../../../gallery/sample';
import { enterExampleTemple } from '../exampleBattle';

export default { args: [1007], before: enterExampleTemple } satisfies Sample;
