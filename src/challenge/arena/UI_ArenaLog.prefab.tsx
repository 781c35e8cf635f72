import { clickOf, type Element, prefab } from '../../engine';
import { RoleHead } from '../../hero/heads/RoleHead';
import { EmptyState, List, Panel, PlaceHead, Popup, SmallButton, Tag, Text } from '../../ui/kit';
import { item_arenaLog } from './item_arenaLog';
import { Power, TicketPill } from './parts';
import { UI_ArenaLog } from './UI_ArenaLog';

function LogRow(): Element {
  return (
    <row
      name="item_arenaLog"
      src="ui/row"
      w={618}
      h={151}
      gap={12}
      padding={{ left: 18, right: 18, bottom: 4 }}
      use={item_arenaLog}
    >
      <node w={108} h={108}>
        <RoleHead scale={0.9} />
      </node>
      <column w={10} grow align="start" gap={4}>
        <Text role="heading" size={30} name="lb_name" w={10} h={38} stretch align="left" />
        <Power name="lb_power" size={24} />
        <Text role="note" name="lb_time" />
      </column>
      <node w={190} h={110}>
        <column name="faildNode" gap={8}>
          <Text role="lack" size={24} name="lb_score_jian" />
          <SmallButton name="btn_revenge" tone="gold" w={180} h={62} text="复仇">
            <sprite src="Common/ic_res_arena_ticket" w={34} h={34} fit="inside" />
            <Text role="smallButton" name="lb_num" text="1" />
          </SmallButton>
        </column>
        <Tag name="successNode" tone="green" text="防守成功" />
        <column name="revengeNode" gap={8}>
          <Text role="gain" size={24} name="lb_score_jia" />
          <Tag tone="gold" text="复仇成功" />
        </column>
      </node>
    </row>
  );
}

export default prefab(() => (
  <Popup name="UI_ArenaLog" use={UI_ArenaLog} title="防守日志" height="screen">
    <PlaceHead place="scenery/band_arena" keeper="Spine/Hero/aye">
      <column margins={{ right: 18, bottom: 16 }}>
        <TicketPill buy={clickOf(UI_ArenaLog, 'onClickBtn', 'buy')} />
      </column>
    </PlaceHead>
    <Panel kind="well" grow padding={10} justify="center">
      <List name="scrollView" gap={6}>
        <LogRow />
      </List>
      <EmptyState name="empty_tip" text="暂无数据" />
    </Panel>
  </Popup>
));
