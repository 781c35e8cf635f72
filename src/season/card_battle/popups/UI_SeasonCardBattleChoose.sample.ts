import type { Sample } from '../../../gallery/sample';
import { enterSampleBattle } from '../sampleBattle';

export default { args: [2], before: enterSampleBattle } satisfies Sample;
