import { prefab } from '../../engine';
import { List, Panel, PlaceHead, Popup, RichText } from '../../ui/kit';
import { LevelRow } from '../../ui/widgets/LevelRow';
import { PetHelpStageLevelItem, UI_PetHelpStageLevelInfo } from './UI_PetHelpStageLevelInfo';

export default prefab(() => (
  <Popup name="UI_PetHelpStageLevelInfo" use={UI_PetHelpStageLevelInfo} title="UI_Title_PetHelpStage">
    <PlaceHead place="scenery/band_meadow" keeper="Spine/Pet/fox" says={<RichText name="rtxt_stage_level" />} />
    <Panel kind="well" h={720} padding={10}>
      <List name="root_list" gap={6}>
        <LevelRow
          name="pet_help_stage_level_item"
          h={84}
          use={PetHelpStageLevelItem}
          condition="txt_desc"
          bonus="txt_value"
        />
      </List>
    </Panel>
  </Popup>
));
