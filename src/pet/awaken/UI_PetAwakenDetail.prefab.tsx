import { prefab } from '../../engine';
import { List, Panel, Popup, RichText, Row, Tabs, Text } from '../../ui/kit';
import { PetAwakenDetailCell, UI_PetAwakenDetail } from './UI_PetAwakenDetail';

const tabs = ['txt_pet_08', 'txt_pet_09', 'txt_pet_10'].map((text, i) => ({ name: `activity_tab_${i + 1}`, text }));

export default prefab(() => (
  <Popup name="UI_PetAwakenDetail" use={UI_PetAwakenDetail} title="txt_pet_23" gap={0}>
    <Tabs tabs={tabs} />
    <Panel kind="inset" h={644} padding={10}>
      <List name="root_list">
        <Panel name="pet_awaken_detail_cell" h={118} gap={8} use={PetAwakenDetailCell}>
          <Row justify="between">
            <Text role="heading" name="txt_title" />
            <Text role="gain" name="txt_actived" text="txt_pet_11" />
            <Text role="note" size={27} name="txt_un_active" text="txt_pet_12" />
          </Row>
          <RichText role="note" size={25} name="rtxt_desc" w={580} align="left" />
        </Panel>
      </List>
    </Panel>
  </Popup>
));
