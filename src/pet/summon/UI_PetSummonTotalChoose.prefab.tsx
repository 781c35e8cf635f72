import { prefab } from '../../engine';
import { Panel, Popup, PrimaryButton, RichText, Row, Text, Vista } from '../../ui/kit';
import { Plate } from './PetSummonInfo';
import { UI_PetSummonTotalChoose } from './UI_PetSummonTotalChoose';

export default prefab(() => (
  <Popup name="UI_PetSummonTotalChoose" use={UI_PetSummonTotalChoose} title="UI_Title_PetSummonTotal">
    <Vista scene="scenery/summon" h={330}>
      <node y={-126}>
        <skeleton name="root_avatar" />
      </node>
      <Text role="scene" name="txt_choose_hint" text="txt_pet_summon_tips_choose_pet" />
    </Vista>
    <Plate h={160}>
      <Row h={46}>
        <Text role="scene" size={36} name="txt_name" />
        <row name="root_skill_tag" gap={6} />
      </Row>
      <RichText role="pill" name="rtxt_des" size={24} w={590} h={70} align="left" fit="shrink" />
    </Plate>
    <Panel kind="inset" padding={{ top: 18, bottom: 18 }}>
      <row name="root_pet_list" gap={9} />
    </Panel>
    <PrimaryButton name="btn_confirm" text="txt_confirm" w={260} />
  </Popup>
));
