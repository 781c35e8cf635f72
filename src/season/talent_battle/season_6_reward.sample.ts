import { pageSample } from '../core/sampleSeason';
import { enterSampleTraining } from './sampleTraining';

export default pageSample(() => enterSampleTraining(1013));
