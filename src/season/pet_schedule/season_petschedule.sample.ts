import { pageSample } from '../core/exampleSeason';
import { enterExampleSchedule } from './exampleSchedule';

export default pageSample(enterExampleSchedule);
