import type { Sample } from '../../gallery/sample';
import { enterSampleBoss } from './sampleBoss';

export default { before: () => enterSampleBoss(true) } satisfies Sample;
