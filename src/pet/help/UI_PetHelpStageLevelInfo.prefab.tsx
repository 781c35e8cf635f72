import { prefab, whole } from '../../engine';
import { List, Panel, Popup, RichText, Text } from '../../ui/kit';
import { PetHelpStageLevelItem, UI_PetHelpStageLevelInfo } from './UI_PetHelpStageLevelInfo';

export default prefab(() => (
  <Popup name="UI_PetHelpStageLevelInfo" use={UI_PetHelpStageLevelInfo} title="UI_Title_PetHelpStage">
    <RichText name="rtxt_stage_level" />
    <Panel kind="inset" h={640} padding={10}>
      <List name="root_list" gap={4}>
        <row name="pet_help_stage_level_item" h={45} padding={{ left: 18, right: 18 }} use={PetHelpStageLevelItem}>
          <shape name="sp_current" color="#FFFBEA" radius={12} margins={whole} />
          <Text name="txt_level" size={25} w={90} align="left" />
          <Text name="txt_desc" size={25} />
          <node grow h={10} />
          <Text name="txt_value" size={25} />
        </row>
      </List>
    </Panel>
  </Popup>
));
