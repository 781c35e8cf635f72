import type { Sample } from '../../gallery/sample';
import { enterSampleTraining } from './sampleTraining';

export default { args: [1012], before: () => enterSampleTraining() } satisfies Sample;
