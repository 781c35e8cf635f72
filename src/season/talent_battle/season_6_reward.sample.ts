import { pageSample } from '../core/exampleSeason';
import { enterExampleTraining } from './exampleTraining';

export default pageSample(() => enterExampleTraining(1013));
