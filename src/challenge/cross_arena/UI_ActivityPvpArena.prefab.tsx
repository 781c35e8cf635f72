import { prefab } from '../../engine';
import { PlayerFigure } from '../../guild_social/rank/PlayerFigure';
import { TurningLight } from '../../ui/effects/shine';
import { Popup, PrimaryButton, Row, SmallButton, Text, Vista } from '../../ui/kit';
import { Places, Rules } from './parts';
import { UI_ActivityPvpArena } from './UI_ActivityPvpArena';

export default prefab(() => (
  <Popup
    name="UI_ActivityPvpArena"
    use={UI_ActivityPvpArena}
    title="txt_pvp_arena_09"
    footer={<Places names={['btn_rank', 'btn_gift']} />}
  >
    <Row padding={{ left: 8 }}>
      <Text role="note" size={25} name="txt_activity_time" text="txt_pvp_arena_02" />
      <node grow h={10} />
      <Rules />
    </Row>
    <Vista scene="BattleBG/bg_arena" h={540}>
      <node y={60}>
        <TurningLight size={410} />
      </node>
      <sprite src="UIMainWin/UI_Arena/cup" y={70} />
      <PlayerFigure name="figure_own" x={-180} y={-170} />
      <PlayerFigure name="figure_rival" x={180} y={-170} scaleX={-1} />
      <sprite src="UIMainWin/UI_Arena/versus" w={110} h={110} y={-110} />
      <row src="ui/pill_night" h={48} y={-224} padding={{ left: 24, right: 24 }}>
        <Text role="pill" name="txt_time" />
      </row>
    </Vista>
    <Row src="ui/card" h={104} padding={{ left: 22, right: 18 }}>
      <column w={10} grow align="start" gap={2}>
        <Text role="note" text="txt_pvp_arena_05" />
        <Text name="txt_servers" w={10} h={36} stretch align="left" />
      </column>
      <SmallButton name="btn_server_list" tone="blue" text="txt_pvp_arena_06" />
    </Row>
    <PrimaryButton name="btn_enter" w={320} h={92} text="进入比斗场" />
  </Popup>
));
