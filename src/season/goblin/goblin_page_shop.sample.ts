import { pageSample } from '../core/sampleSeason';
import { enterSampleGoblin } from './sampleGoblin';

export default pageSample(enterSampleGoblin);
