import { prefab } from '../../engine';
import { PetDismissConfirmContent, Refunds } from './refunds';

export default prefab(() => (
  <Refunds name="pet_dismiss_confirm_content" use={PetDismissConfirmContent} warning="txt_pet_resolve_confirm_tips_2" />
));
