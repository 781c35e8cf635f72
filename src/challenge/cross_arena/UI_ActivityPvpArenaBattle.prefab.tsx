import { type Element, prefab, whole } from '../../engine';
import { medalPath } from '../../guild_social/rank/rankCells';
import { RoleHead } from '../../hero/heads/RoleHead';
import { CostLine } from '../../ui/items/CostLine';
import { OpenButton, Popup, Row, Tag, Text } from '../../ui/kit';
import { Power } from '../arena/parts';
import { Places, PlayerCard, Rules } from './parts';
import { ActivityPvpArenaTop3 } from './playerCards';
import { UI_ActivityPvpArenaBattle } from './UI_ActivityPvpArenaBattle';

const seats = [
  ['red', '强敌'],
  ['blue', '对手'],
  ['green', '新秀'],
] as const;

function Plate({ rank }: { rank: number }): Element {
  return (
    <column
      name={`activity_pvpArena_top3_0${rank}`}
      w={204}
      h={rank === 1 ? 314 : 292}
      justify="end"
      padding={{ left: 14, right: 14, bottom: 18 }}
      use={ActivityPvpArenaTop3}
    >
      <sprite name="sp_frame" margins={whole} />
      <sprite src={medalPath(rank)} w={60} h={64} margins={{ top: 2, x: 0 }} />
      <node w={92} h={92}>
        <RoleHead scale={0.74} />
      </node>
      <Text size={24} name="txt_name" w={186} h={30} />
      <Text role="note" name="txt_server" w={186} h={26} />
      <Power name="txt_power" size={22} />
      <Text role="note" name="txt_score" />
    </column>
  );
}

export default prefab(() => (
  <Popup
    name="UI_ActivityPvpArenaBattle"
    use={UI_ActivityPvpArenaBattle}
    title="txt_pvp_arena_08"
    gap={12}
    padding={{ left: 26, right: 26, top: 60, bottom: 36 }}
    footer={<Places names={['btn_battle_log', 'btn_rank', 'btn_rewards', 'btn_gift']} />}
  >
    <Row>
      <row src="ui/pill_brown" h={46} padding={{ left: 6, right: 10 }}>
        <button name="btn_battle_cost_buy" margins={whole} transition="none" />
        <CostLine name="item_battle_cost" />
        <Text role="pill" name="txt_battle_cost" />
        <sprite src="ui/plus" w={44} h={32} fit="inside" />
      </row>
      <node grow h={10} />
      <Rules />
    </Row>
    <Row justify="center" align="end">
      {[2, 1, 3].map(rank => (
        <Plate rank={rank} />
      ))}
    </Row>
    <Row src="ui/inset" h={56} gap={4} padding={{ left: 24, right: 24, top: 2 }}>
      <Text text="txt_pvp_arena_11" />
      <Text role="price" name="txt_self_rank" />
      <node grow h={10} />
      <Text text="txt_pvp_arena_12" />
      <Text role="price" name="txt_self_score" />
    </Row>
    <Row justify="center">
      {seats.map(([tone, text], i) => (
        <node w={204} h={416}>
          <PlayerCard
            name={`activity_pvpArena_battle_player_0${i + 1}`}
            src="ui/card"
            h={416}
            padding={{ top: 26, left: 10, right: 10 }}
          />
          <Tag tone={tone} text={text} margins={{ left: -4, top: -4 }} />
        </node>
      ))}
    </Row>
    <Row justify="center">
      <OpenButton name="btn_refresh_players" text="txt_pvp_arena_13" />
      <CostLine name="item_refresh_cost" pill />
    </Row>
  </Popup>
));
