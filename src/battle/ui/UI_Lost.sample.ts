import { enterExampleRole } from '../../adventure/main/exampleRole';
import type { Sample } from '../../gallery/sample';

export default { backdrop: 'BattleBG/scene_forest', before: () => enterExampleRole(true) } satisfies Sample;
