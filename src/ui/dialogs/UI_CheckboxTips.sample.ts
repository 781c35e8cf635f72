import { checkBoxType } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';

export default { args: [checkBoxType.decompose], backdrop: 'BattleBG/scene_meadow' } satisfies Sample;
