import { prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import {
  Column,
  DangerButton,
  DoneMark,
  GoButton,
  NamePlate,
  Panel,
  Popup,
  PrimaryButton,
  Row,
  SmallButton,
  Tabs,
  Text,
  Vista,
} from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { CostPill } from './parts';
import { Rider } from './Rider';
import { UI_MountList } from './UI_MountList';

const tabs = [
  { name: 'toggle_Normal', text: '坐骑' },
  { name: 'toggle_Illusion', text: '幻化' },
];

export default prefab(() => (
  <Popup
    name="UI_MountList"
    title="马厩"
    use={UI_MountList}
    height="screen"
    gap={10}
    padding={{ left: 26, right: 26, top: 62, bottom: 28 }}
  >
    <Vista scene="BattleBG/scene_hills" h={316}>
      <skeleton name="anim_knight" y={-132} scale={0.78} use={Rider} />
      <NamePlate textName="lb_name" margins={{ left: 24, top: 16 }} />
      <SmallButton name="btn_attr" tone="blue" text="累计属性" margins={{ right: 18, top: 18 }} click={calls('attr')} />
    </Vista>
    <Panel gap={4} padding={{ left: 20, right: 20, top: 12, bottom: 14 }}>
      <Row justify="between">
        <Text role="gain" size={24} name="lb_unlock_attr" />
        <Text role="price" size={24} name="lb_mountAttr" />
      </Row>
      <Text role="note" name="lb_mount_desc" w={598} align="left" />
    </Panel>
    <Column gap={0} stretch grow h={10}>
      <Row>
        <Tabs tabs={tabs} stretch={false} />
        <node grow h={10} />
        <Text name="lb_own" />
        <RulesButton name="info" rule="UI_RidingDes" />
      </Row>
      <Panel kind="well" grow h={10} padding={4}>
        <scroll name="scrollView" w={10} h={10} grow stretch>
          <grid
            name="content"
            w={630}
            columns={3}
            gap={11}
            rowGap={12}
            padding={{ left: 10, right: 10, top: 12, bottom: 8 }}
          />
        </scroll>
      </Panel>
    </Column>
    <node w={638} h={116}>
      <node name="layout_unlock">
        <CostPill name="layout_cost" iconName="icon" textName="lb_costnum" y={40} />
        <Text name="lb_condition" y={40} />
        <PrimaryButton name="btn_unlock" text="解锁" w={230} y={-26} click={calls('unlock')} />
      </node>
      <GoButton name="btn_using" text="骑乘" w={230} click={calls('using')} />
      <DangerButton name="btn_unMount" text="解除" w={230} click={calls('unMount')} />
      <DoneMark name="state_mounted" text="骑乘中" w={230} />
    </node>
  </Popup>
));
