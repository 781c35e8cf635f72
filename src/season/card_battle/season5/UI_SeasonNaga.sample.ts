import type { Sample } from '../../../gallery/sample';
import { enterSampleTemple } from '../sampleBattle';

export default { args: [1007], before: enterSampleTemple } satisfies Sample;
