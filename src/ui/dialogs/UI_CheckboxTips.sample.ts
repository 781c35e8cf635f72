import { checkBoxType } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';

export default { args: [checkBoxType.season_pet_buy], backdrop: 'BattleBG/scene_meadow' } satisfies Sample;
