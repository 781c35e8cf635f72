import { prefab } from '../../engine';
import { CostLine } from '../../ui/items/CostLine';
import { RichText, Text } from '../../ui/kit';
import { WorldBossEncourageConfirmContent } from './WorldBossEncourageConfirmContent';

export default prefab(() => (
  <column name="worldBoss_encourage_confirm_content" gap={16} use={WorldBossEncourageConfirmContent}>
    <RichText name="rtxt_cost" size={30} w={500} />
    <Text role="note" size={25} name="txt_count" />
    <CostLine pill />
  </column>
));
