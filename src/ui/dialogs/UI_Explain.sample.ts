import type { Sample } from '../../gallery/sample';

export default { args: ['UI_Rule_Pet'], backdrop: 'BattleBG/scene_meadow' } satisfies Sample;
