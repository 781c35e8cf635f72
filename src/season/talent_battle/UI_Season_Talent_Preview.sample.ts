import type { Sample } from '../../gallery/sample';
import { enterExampleTraining } from './exampleTraining';

export default { before: () => enterExampleTraining() } satisfies Sample;
