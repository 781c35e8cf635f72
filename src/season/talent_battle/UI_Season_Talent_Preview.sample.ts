import type { Sample } from '../../gallery/sample';
import { enterSampleTraining } from './sampleTraining';

export default { before: () => enterSampleTraining() } satisfies Sample;
