import { enterSampleRole } from '../../adventure/main/sampleRole';
import type { Sample } from '../../gallery/sample';

export default { backdrop: 'BattleBG/scene_forest', before: () => enterSampleRole(true) } satisfies Sample;
