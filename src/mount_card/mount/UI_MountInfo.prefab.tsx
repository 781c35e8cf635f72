import { prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import {
  Bar,
  Check,
  Column,
  colors,
  Grid,
  NamePlate,
  OpenButton,
  Popup,
  PrimaryButton,
  Row,
  Section,
  Tag,
  Text,
  Vista,
} from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { CostPill, ridingLines } from './parts';
import { Rider } from './Rider';
import { UI_MountInfo } from './UI_MountInfo';

export default prefab(() => (
  <Popup
    name="UI_MountInfo"
    title="骑术"
    use={UI_MountInfo}
    gap={12}
    padding={{ left: 26, right: 26, top: 62, bottom: 34 }}
  >
    <Vista scene="BattleBG/scene_hills" h={410}>
      <skeleton name="anim_knight" y={-172} scale={0.94} use={Rider} />
      <node name="levelup_role" y={-10} />
      <mask w={626} h={398}>
        <sprite name="effect_light" src="ui/gleam" w={260} h={420} active={false} />
      </mask>
      <column align="start" gap={6} margins={{ left: 24, top: 16 }}>
        <NamePlate textName="lb_name" />
        <column
          name="special"
          src="ui/pill_night"
          align="start"
          gap={0}
          padding={{ left: 18, right: 18, top: 6, bottom: 8 }}
        >
          <Text role="pill" size={20} text="特殊属性" />
          <Text role="pill" size={23} name="lb_spAttr" color={colors.shine} />
        </column>
      </column>
      <OpenButton
        name="btn_majiu"
        text="马厩"
        w={150}
        h={68}
        margins={{ right: 18, bottom: 18 }}
        click={calls('choose')}
      />
    </Vista>
    <Row h={50}>
      <row name="layout_stage">
        <Text role="heading" name="lb_curr_stage" />
      </row>
      <Text role="note" name="lb_advanced_tip" />
      <node grow h={10} />
      <RulesButton name="info" rule="UI_RidingDes" />
    </Row>
    <Column name="riding_LV_Up_Attrs" gap={6}>
      {ridingLines(3)}
    </Column>
    <Row>
      <Section text="抗性" grow w={10} stretch={false} />
      <button name="btn_help" w={44} h={44} click={calls('help')}>
        <sprite src="ui/info" w={40} h={40} fit="inside" />
      </button>
    </Row>
    <Grid name="riding_Stage_Up_Attrs" columns={3} gap={6} rowGap={6}>
      {ridingLines(6, 208)}
    </Grid>
    <node w={630} h={44}>
      <Bar name="progressBar" tone="gold" w={630} h={34} />
      <sprite name="progress_effect" src="ui/spark" w={50} h={50} />
      <Text role="count" name="lb_progress" y={1} />
    </node>
    <node name="bottom" w={638} h={130}>
      <node name="layout_up">
        <CostPill iconName="icon_up_cost" textName="lb_up_cost" y={42} />
        <PrimaryButton name="confirm" text="升级" w={230} y={-26} click={calls('up')} />
        <Check name="toggle_fast" text="快速升级" x={166} y={-22} />
      </node>
      <node name="layout_advanced">
        <CostPill iconName="icon_advanced_cost" textName="lb_advanced_cost" y={42} />
        <PrimaryButton name="confirm" text="进阶" w={230} y={-26} click={calls('advanced')} />
      </node>
      <Tag name="state_mounted" tone="gold" text="已满级" scale={1.4} />
    </node>
  </Popup>
));
