import { prefab } from '../../engine';
import { CostLine } from '../../ui/items/CostLine';
import { RichText, Text } from '../../ui/kit';
import { AdventureAFKFastIdleConfirmContent } from './AdventureAFKFastIdleConfirmContent';

export default prefab(() => (
  <column name="adventureAFK_faskIdle_confirm_content" use={AdventureAFKFastIdleConfirmContent} gap={14}>
    <RichText name="rtxt_cost" size={29} w={470} />
    <CostLine pill />
    <Text role="gain" size={24} name="txt_fastIdle_num" />
  </column>
));
