import type { Sample } from '../../gallery/sample';
import { enterExampleSeason } from './exampleSeason';

export default { backdrop: 'BattleBG/scene_meadow', before: () => enterExampleSeason(1002) } satisfies Sample;
