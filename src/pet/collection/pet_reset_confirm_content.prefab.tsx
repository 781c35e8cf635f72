import { prefab } from '../../engine';
import { CostLine } from '../../ui/items/CostLine';
import { Row, Text } from '../../ui/kit';
import { PetResetConfirmContent, Refunds } from './refunds';

export default prefab(() => (
  <Refunds name="pet_reset_confirm_content" use={PetResetConfirmContent} warning="txt_pet_reset_confirm_tips_2">
    <Row name="root_cost" justify="center">
      <Text text="消耗" />
      <CostLine name="item_cost_1" pill />
      <CostLine name="item_cost_2" pill />
    </Row>
  </Refunds>
));
