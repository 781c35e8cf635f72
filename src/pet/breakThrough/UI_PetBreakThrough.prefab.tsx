import { prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { Column, EmptyState, List, Panel, Popup, PrimaryButton, Row, Text } from '../../ui/kit';
import { PetInfoPanel } from '../collection/PetInfo';
import { PassiveLine } from '../passives/PetPassive';
import { HEAD_SIZE } from '../widgets/PetHeadItem';
import { PetGobbleUpChooseListCell, UI_PetBreakThrough } from './UI_PetBreakThrough';

const slots = { size: 70, gap: 3 };
const side = { w: 313, stretch: true, gap: 8, padding: { left: 10, right: 10, top: 14, bottom: 16 } };

export default prefab(() => (
  <Popup name="UI_PetBreakThrough" use={UI_PetBreakThrough} title="UI_Title_PetBreakThrough" gap={12}>
    <Row justify="between">
      <Text role="note" text="txt_pet_break_through_tips" w={520} align="left" />
      <RulesButton name="btn_rules" rule="UI_Rule_PetBreakThrough" h={44} />
    </Row>
    <column>
      <PetInfoPanel />
      <column name="root_cur_pet_attributes" gap={12} margins={{ right: 14, y: 0 }} />
    </column>
    <Row name="root_choose_info">
      <Panel {...side} stretch={false}>
        <Text name="txt_cur_pet_starLevel" />
        <PassiveLine {...slots} />
      </Panel>
      <Panel {...side} justify="center">
        <Text role="note" name="txt_choose_tips" text="txt_pet_gobble_up_tips" w={270} />
        <Text role="price" name="txt_pet_star_level_max_tips" text="txt_pet_star_level_max_tips" />
        <Column name="root_choose_pet" gap={8}>
          <Text name="txt_choose_pet_starLevel" />
          <PassiveLine name="root_choose_pet_passive" {...slots} />
        </Column>
      </Panel>
    </Row>
    <Panel name="root_choose_pets" kind="well" padding={6}>
      <List name="root_choose_list" gap={0} ends={4} maxHeight={240}>
        <row name="pet_gobble_up_choose_list_cell" h={116} justify="center" use={PetGobbleUpChooseListCell}>
          <row name="root" w={5 * (HEAD_SIZE + 18) - 18} h={116} gap={18} />
        </row>
      </List>
      <EmptyState name="root_choose_empty" text="txt_gobble_up_list_empty" floating />
    </Panel>
    <PrimaryButton name="btn_break_through" text="txt_break_through" w={260} />
  </Popup>
));
