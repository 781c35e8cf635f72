import type { Sample } from '../../gallery/sample';
import { enterSampleBattle } from './sampleBattle';

export default { args: [1002], before: enterSampleBattle } satisfies Sample;
