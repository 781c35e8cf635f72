import { prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { ListWell, Panel, Popup, Row, Tag, Text } from '../../ui/kit';
import { PetComboListCell, UI_PetCombo } from './UI_PetCombo';

export default prefab(() => (
  <Popup name="UI_PetCombo" use={UI_PetCombo} title="UI_Title_PetCombo" height="screen" gap={10}>
    <Row justify="between">
      <Text role="note" size={25} text="txt_pet_combo_tips" />
      <RulesButton name="btn_rules" rule="UI_Rule_PetCommbo" h={46} />
    </Row>
    <ListWell>
      <Panel name="pet_combo_list_cell" h={183} gap={10} use={PetComboListCell}>
        <Row h={42}>
          <Text role="heading" name="txt_title" />
          <Tag name="root_actived" tone="green" text="已激活" />
        </Row>
        <Row>
          <row name="root_list" gap={10} />
          <node grow h={10} />
          <column name="root_attributes" align="end" />
        </Row>
      </Panel>
    </ListWell>
  </Popup>
));
