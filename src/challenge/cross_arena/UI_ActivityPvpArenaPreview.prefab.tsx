import { prefab } from '../../engine';
import { Panel, Popup, Row, Text, Vista } from '../../ui/kit';
import { PlayerCard, Rules } from './parts';
import { UI_ActivityPvpArenaPreview } from './UI_ActivityPvpArenaPreview';

export default prefab(() => (
  <Popup name="UI_ActivityPvpArenaPreview" use={UI_ActivityPvpArenaPreview} title="txt_pvp_arena_09">
    <Row justify="end">
      <Rules />
    </Row>
    <Vista scene="BattleBG/bg_arena" h={580}>
      <sprite src="UIMainWin/UI_Arena/pedestal_1" w={340} h={170} y={-196} />
      <node name="root_content_none">
        <sprite src="UIMainWin/UI_Arena/empty_seat" w={240} h={280} y={8} />
        <Text role="sceneLarge" text="虚位以待" y={-206} />
      </node>
      <node name="root_content">
        <PlayerCard name="champion" large y={-56} />
      </node>
      <row src="ui/ribbon_blue" padding={{ left: 64, right: 64, top: 8, bottom: 18 }} y={232}>
        <Text role="button" text="txt_pvp_arena_07" />
      </row>
    </Vista>
    <Panel>
      <Text text="txt_pvp_arena_01" w={580} />
    </Panel>
  </Popup>
));
