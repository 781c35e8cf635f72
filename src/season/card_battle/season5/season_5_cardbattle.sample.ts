import { pageSample } from '../../core/exampleSeason';
import { enterExampleTemple } from '../exampleBattle';

export default pageSample(enterExampleTemple);
