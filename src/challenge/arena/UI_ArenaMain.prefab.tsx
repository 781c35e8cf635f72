import { clickOf, type Element, type LayoutProps, prefab } from '../../engine';
import { PlayerFigure } from '../../guild_social/rank/PlayerFigure';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { OpenButton, PlaceBar, PlaceButton, Popup, PrimaryButton, Row, Text, Trait, Vista } from '../../ui/kit';
import { item_arenainfo } from './item_arenainfo';
import { Power, TicketPill } from './parts';
import { UI_ArenaMain } from './UI_ArenaMain';

const click = (name: string) => clickOf(UI_ArenaMain, 'onClickBtn', name);

const places = [
  ['log', 'ic_log', '日志'],
  ['rank', 'ic_rank', '排行榜'],
  ['reward', 'ic_reward', '奖励预览'],
  ['changeMount', 'ic_mount', '更换坐骑'],
] as const;

function Traits(props: LayoutProps): Element {
  return (
    <row gap={6} {...props}>
      {['node_MaxAttr', 'node_MaxReAttr'].map(name => (
        <Trait
          name={name}
          iconName="icon"
          textName="lb_AttrName"
          h={38}
          gap={4}
          padding={{ left: 8, right: 12 }}
          active={false}
        />
      ))}
    </row>
  );
}

function FirstPlace(): Element {
  return (
    <Vista scene="BattleBG/bg_arena" h={276}>
      <sprite src="UIMainWin/UI_Arena/pedestal_1" w={230} h={62} x={-164} y={-99} />
      <node name="item_first_empty">
        <sprite src="UIMainWin/UI_Arena/empty_seat" w={146} h={170} x={-164} y={2} />
        <Text role="sceneLarge" text="虚位以待" x={140} />
      </node>
      <node name="item_first" use={item_arenainfo}>
        <PlayerFigure x={-156} y={-80} scale={0.84} />
        <button name="btn_modle" w={200} h={200} x={-164} y={16} />
        <column src="ui/pill_night" w={316} gap={8} padding={{ top: 22, bottom: 22 }} x={140} y={-28}>
          <Text role="scene" size={32} name="lb_name" w={280} h={40} />
          <row gap={16}>
            <Text role="sceneSmall" name="lb_score" />
            <Power name="lb_power" role="sceneSmall" size={24} />
          </row>
          <Traits />
        </column>
      </node>
      <row src="ui/ribbon" padding={{ left: 64, right: 64, top: 8, bottom: 18 }} x={140} y={86}>
        <Text role="button" text="榜 一" />
      </row>
    </Vista>
  );
}

function Opponent(): Element {
  return (
    <row
      name="item_arenainfo"
      src="ui/row"
      stretch
      h={166}
      gap={8}
      padding={{ left: 14, right: 20, bottom: 4 }}
      use={item_arenainfo}
    >
      <button name="btn_modle" w={172} h={140}>
        <PlayerFigure x={4} y={-64} scale={0.58} />
      </button>
      <column w={10} grow align="start" gap={6}>
        <Text role="heading" size={30} name="lb_name" w={10} h={38} stretch align="left" />
        <row gap={14}>
          <Text role="note" name="lb_score" />
          <Power name="lb_power" size={24} />
        </row>
        <Traits />
      </column>
      <PrimaryButton name="node_btn" w={156} text="txt_challenge" icon="Common/ic_res_arena_ticket" />
    </row>
  );
}

export default prefab(() => (
  <Popup
    name="UI_ArenaMain"
    use={UI_ArenaMain}
    title="竞技场"
    gap={10}
    padding={{ left: 26, right: 26, top: 60, bottom: 34 }}
    footer={
      <PlaceBar>
        {places.map(([name, icon, text]) => (
          <PlaceButton name={`btn_${name}`} icon={`UIMainWin/UI_Arena/${icon}`} text={text} click={click(name)} />
        ))}
      </PlaceBar>
    }
  >
    <Row>
      <TicketPill buy={click('add_ticket')} />
      <node grow h={10} />
      <RulesButton name="btn_info" rule="UI_ArenaRoleDec" />
    </Row>
    <FirstPlace />
    <Row src="ui/inset" h={56} gap={8} padding={{ left: 18, right: 18, top: 2 }}>
      <Text size={25} text="txt_rank_self" />
      <Text role="price" name="lb_my_rank" />
      <node grow h={10} />
      <Text size={25} text="txt_score" />
      <Text role="price" name="lb_my_score" />
      <node grow h={10} />
      <Power name="lb_my_power" />
    </Row>
    <column name="layout_challenge" stretch h={506} gap={4}>
      <Opponent />
      <Opponent />
      <Opponent />
    </column>
    <OpenButton name="btn_refresh" w={330} text="更换对手" click={click('refresh')}>
      <sprite name="lb_refresh_icon" w={38} h={38} fit="inside" />
      <Text role="smallButton" name="lb_refresh_cost" />
    </OpenButton>
  </Popup>
));
