import { pageSample } from '../../core/sampleSeason';
import { enterSampleCrusade } from '../sampleCrusade';

export default pageSample(enterSampleCrusade);
