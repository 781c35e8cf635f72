import { prefab } from '../../engine';
import { PetBreakThroughConfirmContent, Refunds } from '../collection/refunds';

export default prefab(() => (
  <Refunds
    name="pet_breakthrough_confirm_content"
    use={PetBreakThroughConfirmContent}
    warning="txt_pet_resolve_confirm_tips_2"
  />
));
