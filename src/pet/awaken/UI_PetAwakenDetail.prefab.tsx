import { prefab } from '../../engine';
import { List, Panel, Popup, RichText, Tabs, Text } from '../../ui/kit';
import { LevelRow } from '../../ui/widgets/LevelRow';
import { PetAwakenDetailCell, UI_PetAwakenDetail } from './UI_PetAwakenDetail';

const tabs = ['txt_pet_08', 'txt_pet_09', 'txt_pet_10'].map((text, i) => ({ name: `activity_tab_${i + 1}`, text }));

export default prefab(() => (
  <Popup name="UI_PetAwakenDetail" use={UI_PetAwakenDetail} title="txt_pet_23" gap={0}>
    <Tabs tabs={tabs} />
    <Panel kind="well" h={644} padding={10}>
      <List name="root_list">
        <LevelRow name="pet_awaken_detail_cell" h={118} use={PetAwakenDetailCell} condition="txt_title">
          <RichText role="note" size={24} name="rtxt_desc" w={480} align="left" />
          <Text role="gain" name="txt_actived" text="txt_pet_11" margins={{ right: 0, top: 0 }} />
          <Text role="note" size={25} name="txt_un_active" text="txt_pet_12" margins={{ right: 0, top: 0 }} />
        </LevelRow>
      </List>
    </Panel>
  </Popup>
));
