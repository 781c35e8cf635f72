import type { Sample } from '../../gallery/sample';
import { enterExampleTraining } from './exampleTraining';

export default { args: [1012], before: () => enterExampleTraining() } satisfies Sample;
