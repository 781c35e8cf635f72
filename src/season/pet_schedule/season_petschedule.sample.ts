import { pageSample } from '../core/sampleSeason';
import { enterSampleSchedule } from './sampleSchedule';

export default pageSample(enterSampleSchedule);
