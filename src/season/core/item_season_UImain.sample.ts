import type { Sample } from '../../gallery/sample';
import { enterSampleSeason } from './sampleSeason';

export default { backdrop: 'BattleBG/scene_meadow', before: () => enterSampleSeason(1002) } satisfies Sample;
