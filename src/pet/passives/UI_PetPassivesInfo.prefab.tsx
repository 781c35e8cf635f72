import { prefab } from '../../engine';
import { List, OpenButton, Panel, Popup, Text } from '../../ui/kit';
import { SLOT_SIZE } from './PetPassiveItem';
import { PetPassivesInfoCell, UI_PetPassivesInfo } from './UI_PetPassivesInfo';

export default prefab(() => (
  <Popup name="UI_PetPassivesInfo" use={UI_PetPassivesInfo} title="UI_Title_PetPassivesInfo" w={620}>
    <Text role="note" text="txt_pet_passive_tips" />
    <Panel kind="well" h={630} padding={10}>
      <List name="root_list" gap={8}>
        <row name="pet_passives_info_cell" h={110} justify="center" use={PetPassivesInfoCell}>
          <row name="root" w={4 * SLOT_SIZE + 3 * 28} h={110} gap={28} />
        </row>
      </List>
    </Panel>
    <OpenButton name="btn_switch_level_1" text="txt_passive_switch02" w={300} />
    <OpenButton name="btn_switch_level_10" text="txt_passive_switch" w={300} />
  </Popup>
));
