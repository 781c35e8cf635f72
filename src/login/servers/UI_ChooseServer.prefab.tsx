import { type Element, prefab, whole } from '../../engine';
import { EmptyState, List, Panel, Popup, Row, TabOff, TabOn, Text } from '../../ui/kit';
import { ServerChooseTab } from './ServerChooseTab';
import { ServerListAll, ServerListRecommend, ServerListZoneList } from './ServerLists';
import { highest, UI_ChooseServer } from './UI_ChooseServer';

function Tab({ name, text }: { name: string; text: string }): Element {
  return (
    <node name={name} w={150} h={68} use={ServerChooseTab}>
      <button name="btn_off" margins={whole} transition="none">
        <TabOff />
        <Text role="smallButton" size={28} text={text} y={2} />
      </button>
      <button name="btn_on" margins={whole} transition="none" active={false}>
        <TabOn />
        <Text role="smallButton" size={28} text={text} y={2} />
      </button>
    </node>
  );
}

export default prefab(() => (
  <Popup name="UI_ChooseServer" use={UI_ChooseServer} title="txt_server_choose_01" height={highest} gap={0} companion>
    <Row gap={8} h={70} align="end">
      <Tab name="tab_1" text="txt_server_choose_02" />
      <Tab name="tab_2" text="txt_server_choose_03" />
    </Row>
    <Panel kind="well" h={10} grow padding={14}>
      <row name="serverlist_all" w={10} h={10} grow stretch gap={12} use={ServerListZoneList}>
        <List name="root_zone_list" w={170} grow={false} cell="serverlist_zone_item" gap={8} />
        <row w={10} h={10} grow stretch use={ServerListAll}>
          <List name="root_server_list" cell="serverlist_item" />
        </row>
      </row>
      <column name="serverlist_recommend" w={10} h={10} grow stretch use={ServerListRecommend} active={false}>
        <List name="root_recommend_list" cell="serverlist_recommend_item" />
        <EmptyState name="empty" text="还没有玩过的服务器" floating />
      </column>
    </Panel>
  </Popup>
));
