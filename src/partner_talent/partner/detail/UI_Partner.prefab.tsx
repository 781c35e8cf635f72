import { prefab } from '../../../engine';
import { ItemIcon } from '../../../ui/items/ItemIcon';
import {
  GoButton,
  Panel,
  Popup,
  PrimaryButton,
  RichText,
  RoundButton,
  Row,
  SmallButton,
  space,
  Text,
  Vista,
} from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { ExpBar } from '../cells/ExpBar';
import { Heart, rowOfHeads } from '../cells/item_PartnerHead';
import { UI_Partner } from './UI_Partner';

export default prefab(() => (
  <Popup name="UI_Partner" title="伙伴" use={UI_Partner} gap={14}>
    <scroll name="scrollView_menu" horizontal w={space.inner} h={136}>
      <row name="toggleContainer" gap={16} h={136} padding={{ left: 10, right: 12 }}>
        {rowOfHeads(104)}
      </row>
    </scroll>
    <Vista scene="BattleBG/scene_meadow" h={440}>
      <skeleton name="spine" y={-160} scale={1.3} />
      <node name="levelup_role" y={-10} />
      <mask w={626} h={428}>
        <sprite name="effect_light" src="ui/gleam" w={150} h={428} x={800} opacity={130} />
      </mask>
      <Text role="sceneLarge" name="lb_name" margins={{ left: 26, top: 18 }} />
      <SmallButton
        name="btn_attr"
        tone="blue"
        text="属性"
        w={110}
        margins={{ left: 22, top: 76 }}
        click={calls('info_attr')}
      />
      <node name="layout_extra_reward" w={226} h={160} margins={{ right: 16, top: 10 }}>
        <ItemIcon name="item_reward" y={24} />
        <row name="stage_tip" src="ui/pill_night" h={42} padding={{ left: 14, right: 14 }} y={-48}>
          <RichText name="rh_tip" size={21} />
        </row>
        <SmallButton name="btn_receive" textName="lb_tip" text="领取奖励" y={-54} click={calls('receive')} />
      </node>
      <RoundButton name="btn_left" tone="blue" icon="ui/arrow_left" w={68} x={-268} y={-70} click={calls('left')} />
      <RoundButton name="btn_right" tone="blue" icon="ui/arrow_right" w={68} x={268} y={-70} click={calls('right')} />
    </Vista>
    <Panel>
      <Row gap={14}>
        <Heart textName="lb_heart" size={84} />
        <column w={500} gap={8}>
          <Row gap={8} h={36}>
            <Text role="heading" text="好感度" />
            <Text role="price" size={23} name="lb_heart_tip" />
            <Text role="note" name="lb_heart_progress" />
            <node grow h={10} />
            <Text role="note" name="lb_nextlv" />
            <Text role="gain" size={23} name="lb_nextlv_heart" />
          </Row>
          <ExpBar name="progressBar" tone="red" w={500} />
        </column>
      </Row>
    </Panel>
    <Panel h={140} gap={6} justify="center">
      <row gap={8}>
        <Text name="lb_stage" />
        <Text role="lack" name="lb_stage_progress" />
      </row>
      <Text role="gain" size={25} name="lb_attri1" />
      <Text role="price" size={25} name="lb_attri2" />
    </Panel>
    <column h={118} gap={6} justify="center">
      <row gap={24}>
        <node name="layout_use" w={100} h={100}>
          <ItemIcon name="item_gift" />
        </node>
        <PrimaryButton name="btn_gift" text="赠礼" w={240} click={calls('gift')} />
        <GoButton name="btn_unlock" text="解锁" w={240} click={calls('unlock')} />
      </row>
      <Text role="lack" size={25} name="lb_unlock_tip" />
    </column>
  </Popup>
));
