import { pageSample } from '../../core/sampleSeason';
import { enterSampleTemple } from '../sampleBattle';

export default pageSample(enterSampleTemple);
