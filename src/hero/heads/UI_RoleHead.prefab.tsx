import { type Element, prefab, type Use } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { CostLine } from '../../ui/items/CostLine';
import {
  Badge,
  Column,
  DoneMark,
  GoButton,
  List,
  Panel,
  Popup,
  PrimaryButton,
  Row,
  SmallButton,
  Tabs,
  Text,
} from '../../ui/kit';
import type { E_REDPOINT } from '../../ui/redpoint/E_REDPOINT';
import { RoleHead } from './RoleHead';
import { RoleHeadChooseCell, RoleHeadChooseItem, RoleHeadFrameChooseItem } from './RoleHeadChooseCell';
import { RoleHeadContent } from './RoleHeadContent';
import { RoleHeadFrameContent } from './RoleHeadFrameContent';
import { UI_RoleHead } from './UI_RoleHead';

interface TabProps {
  name: string;
  panel: Use;
  entry: Use;
  redPoint: E_REDPOINT;
}

function GridRow({ entry, redPoint }: TabProps): Element {
  return (
    <node name="rolehead_choose_cell" w={618} h={140} use={RoleHeadChooseCell}>
      <Text role="note" name="root_title" text="txt_rolehead_platform" margins={{ left: 30, top: 4 }} />
      <node name="entries" w={618} h={140} margins={{ x: 0, bottom: 0 }}>
        {[0, 1, 2, 3].map(i => (
          <node name="rolehead_choose_item" w={120} h={120} x={(i - 1.5) * 148} use={entry}>
            <sprite name="sp_selected" src="ui/chosen" w={136} h={136} />
            <RoleHead />
            <node name="sp_lock">
              <shape color="#1B100860" radius={20} w={98} h={98} />
              <sprite src="ui/lock" w={34} h={38} x={34} y={-32} fit="inside" />
            </node>
            <Badge name="redpoint" of={redPoint} right={0} top={0} />
          </node>
        ))}
      </node>
    </node>
  );
}

/** The panel is in a holder of its own, which the window hides: a panel shows itself when it loads. */
function Tab(props: TabProps): Element {
  return (
    <column stretch>
      <Column name={props.name} stretch use={props.panel}>
        <Panel kind="well" h={610} padding={10}>
          <List name="root_list" gap={0}>
            <GridRow {...props} />
          </List>
        </Panel>
        <Row>
          <Text role="note" name="txt_unlock_count" />
          <node grow h={10} />
          <SmallButton name="btn_attributes" tone="blue" text="txt_attributes_detail" />
        </Row>
        <Panel h={196} justify="center">
          <Row gap={24}>
            <node w={150} h={150}>
              <RoleHead name="preview" scale={1.2} />
            </node>
            <Column align="start" gap={6}>
              <Text role="heading" name="txt_name" />
              <Text role="note" name="txt_source" />
              <Text role="note" name="txt_attribute" active={false} />
              <row gap={2}>
                <Text role="note" name="txt_time_title" />
                <Text role="note" name="txt_time" />
              </row>
            </Column>
          </Row>
        </Panel>
        <node w={600} h={80}>
          <GoButton name="btn_change" text="使用" />
          <DoneMark name="root_using" text="txt_using" />
          <node name="root_unlock">
            <CostLine x={-170} />
            <PrimaryButton name="btn_unlock" text="解锁" />
          </node>
        </node>
      </Column>
    </column>
  );
}

export default prefab(() => (
  <Popup name="UI_RoleHead" title="UI_Title_RoleHead" use={UI_RoleHead} gap={0}>
    <Row>
      <Tabs
        stretch={false}
        tabs={[
          { name: 'tab_head', text: 'txt_rolehead', points: 'ROLE_HEAD' },
          { name: 'tab_frame', text: 'txt_rolehead_frame', points: 'ROLE_HEAD_FRAME' },
        ]}
      />
      <node grow h={10} />
      <RulesButton name="btn_rules" rule="UI_Rule_RoleHead" />
    </Row>
    <Tab name="RoleHeadContent" panel={RoleHeadContent} entry={RoleHeadChooseItem} redPoint="ROLE_HEAD_CHOOSE_ITEM" />
    <Tab
      name="RoleHeadFrameContent"
      panel={RoleHeadFrameContent}
      entry={RoleHeadFrameChooseItem}
      redPoint="ROLE_HEAD_CHOOSE_FRAME_ITEM"
    />
  </Popup>
));
