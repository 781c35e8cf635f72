import { type Element, prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import {
  Column,
  DoneMark,
  NamePlate,
  OpenButton,
  Panel,
  Popup,
  PrimaryButton,
  Row,
  Scroll,
  SmallButton,
  Stars,
  Text,
  Vista,
} from '../../ui/kit';
import { Captioned, Fame, SkillStrip } from './parts';
import { UI_Hero } from './UI_Hero';

/** What is owned of a price, beside its icon. */
function Price({ name }: { name: string }): Element {
  return (
    <row gap={8} h={40}>
      <sprite name={`${name}_icon`} w={40} h={40} fit="inside" />
      <Text name={name} />
    </row>
  );
}

export default prefab(() => (
  <Popup
    name="UI_Hero"
    title="英雄"
    use={UI_Hero}
    gap={10}
    padding={{ left: 26, right: 26, top: 62, bottom: 36 }}
    footer={
      <row gap={18}>
        <OpenButton name="btn_attrInfo" text="属性总览" />
        <OpenButton name="btn_score" text="积分" />
        <OpenButton name="btn_pub" text="酒馆" />
      </row>
    }
  >
    <Vista scene="BattleBG/scene_castle" h={390}>
      <node y={-160} scale={0.76}>
        <skeleton name="role" />
      </node>
      <node name="effect" />
      <column align="start" gap={6} margins={{ left: 22, top: 18 }}>
        <NamePlate textName="roleName" />
        <column name="rank" align="start" gap={8}>
          <Stars name="stars" src="ui/pill_night" size={30} h={38} padding={{ left: 12, right: 12 }} />
          <Fame />
        </column>
      </column>
      <SmallButton name="btn_heroInfo" tone="blue" text="满级展示" margins={{ right: 18, top: 18 }} />
      <node name="btn_right" w={148} h={56} margins={{ right: 18, bottom: 18 }}>
        <SmallButton name="btn_use" text="使用" />
        <DoneMark name="lb_using" text="使用中" small />
      </node>
    </Vista>
    <Captioned text="技能">
      <SkillStrip />
      <node grow h={10} />
      <RulesButton rule="HeroRule" />
    </Captioned>
    <Captioned text="被动">
      <row name="buffList" gap={10} h={92} />
    </Captioned>
    <Row justify="center" gap={60}>
      <Column name="info_row_1" gap={4}>
        <Price name="res_1" />
        <OpenButton name="btn_stageUp" text="突破" w={230} />
        <PrimaryButton name="btn_active" text="激活" w={230} />
      </Column>
      <Column name="info_row_2" gap={4}>
        <Price name="res_2" />
        <PrimaryButton name="btn_renown" text="名望提升" w={230} />
      </Column>
    </Row>
    <Panel kind="well" padding={4}>
      <Scroll maxHeight={300}>
        <grid
          name="heroList"
          w={630}
          columns={6}
          gap={6}
          rowGap={14}
          padding={{ left: 12, right: 12, top: 16, bottom: 12 }}
        />
      </Scroll>
    </Panel>
    <sprite name="selected" src="ui/chosen" w={108} h={108} floating active={false} />
  </Popup>
));
