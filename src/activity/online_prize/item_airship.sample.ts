import type { Sample } from '../../gallery/sample';

export default { backdrop: 'BattleBG/scene_swamp' } satisfies Sample;
