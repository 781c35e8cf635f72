import { prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { Column, EmptyState, InfoButton, NamePlate, OpenButton, Popup, Row, Stars, Text, Vista } from '../../ui/kit';
import { pet_roleinfo } from './pet_roleinfo';
import { UI_RolePetInfo } from './UI_RolePetInfo';

export default prefab(() => (
  <Popup name="UI_RolePetInfo" title="UI_Title_Pet" use={UI_RolePetInfo}>
    <EmptyState name="root_pet_empty" text="txt_pet_empty" active={false} />
    <Column name="root_pet" stretch>
      <Vista name="pet_roleinfo" scene="BattleBG/scene_meadow" use={pet_roleinfo}>
        <node y={-155} scale={1.2}>
          <skeleton name="root_avatar" />
        </node>
        <column align="start" gap={8} margins={{ left: 22, top: 18 }}>
          <NamePlate textName="txt_name" />
          <Stars name="root_star" size={32} />
        </column>
        <column name="root_skill_tag" align="end" gap={8} margins={{ right: 20, top: 20 }} />
        <Text role="scene" name="txt_level" margins={{ left: 24, bottom: 18 }} />
        <InfoButton name="btn_tags_info" margins={{ right: 20, bottom: 18 }} />
      </Vista>
      <Column name="root_pet_skill" stretch />
      <Column name="root_pet_passive_list" stretch />
      <Row>
        <RulesButton name="btn_rules" rule="UI_Rule_Pet" />
        <node grow h={10} />
        <OpenButton name="btn_passive_tips" text="技能详情" />
        <OpenButton name="btn_battle_help" text="助战" />
      </Row>
    </Column>
    <node name="root_tip" floating />
  </Popup>
));
