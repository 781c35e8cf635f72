import { type Element, prefab } from '../../engine';
import { NamePlate, Panel, Popup, PrimaryButton, RichText, Row, SkillIcon, Stars, Text, Vista } from '../../ui/kit';
import { item_hero_stage_skill } from './item_hero_stage_skill';
import { Bubble } from './parts';
import { UI_Hero_BreakThrough } from './UI_Hero_BreakThrough';

function StageCard({ name }: { name: string }): Element {
  return (
    <Panel name={name} w={270} stretch={false} use={item_hero_stage_skill}>
      <Stars name="stars" />
      <SkillIcon name="btn_tips" w={96} iconName="icon" levelName="num">
        <sprite name="lock" src="ui/lock" w={48} h={54} fit="inside" />
      </SkillIcon>
      <Text role="heading" name="title" />
      <row gap={6}>
        <Text role="note" text="名望上限:" />
        <Text role="price" numbers={null} name="maxLv" />
      </row>
      <Bubble name="item_skillInfo" w={320} ay={1} y={-26}>
        <Text role="heading" size={29} name="skill_name" />
        <RichText role="note" name="skill_desc" w={280} />
      </Bubble>
    </Panel>
  );
}

export default prefab(() => (
  <Popup name="UI_Hero_BreakThrough" title="突破" use={UI_Hero_BreakThrough}>
    <Vista picture="scenery/altar" h={340}>
      <node y={-136} scale={1.1}>
        <skeleton name="role" />
      </node>
      <NamePlate textName="roleName" margins={{ left: 22, top: 18 }} />
    </Vista>
    <Row justify="center" gap={20}>
      <StageCard name="skill_0" />
      <sprite src="ui/arrow_next" w={54} h={46} />
      <StageCard name="skill_1" />
    </Row>
    <row gap={8}>
      <sprite name="res_icon" w={48} h={48} fit="inside" />
      <Text name="resNum" />
    </row>
    <PrimaryButton name="btn" text="突破" w={240} />
  </Popup>
));
