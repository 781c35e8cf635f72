import { pageSample } from '../../core/exampleSeason';
import { enterExampleCrusade } from '../exampleCrusade';

export default pageSample(enterExampleCrusade);
