import { pageSample } from '../core/exampleSeason';
import { enterExampleGoblin } from './exampleGoblin';

export default pageSample(enterExampleGoblin);
