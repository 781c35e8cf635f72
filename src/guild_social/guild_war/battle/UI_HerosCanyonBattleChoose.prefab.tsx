import { prefab } from '../../../engine';
import { EmptyState, List, Panel, Popup, Row, Text } from '../../../ui/kit';
import { Challenges, FlagIcon, Rules } from '../parts';
import { HerosCanyonBattleChooseCell, PlayerCard } from './playerCards';
import { UI_HerosCanyonBattleChoose } from './UI_HerosCanyonBattleChoose';

export default prefab(() => (
  <Popup
    name="UI_HerosCanyonBattleChoose"
    use={UI_HerosCanyonBattleChoose}
    title="UI_Title_HerosCanyon"
    height={1120}
    gap={10}
  >
    <Row gap={8}>
      <sprite name="sp_area" w={60} h={60} />
      <Text role="heading" name="txt_area" />
      <node grow h={10} />
      <Rules />
    </Row>
    <Row name="root_header" gap={6}>
      <Challenges />
      <node grow h={10} />
      <Text text="txt_heros_canyon_30" />
      <FlagIcon />
      <Text role="price" name="txt_score" />
      <Text text="txt_heros_canyon_31" />
    </Row>
    <Panel kind="well" grow padding={10}>
      <List name="root_list" gap={4}>
        <node name="heros_canyon_battle_choose_cell" w={618} h={400} use={HerosCanyonBattleChooseCell}>
          <node name="root" margins={{ x: 0, y: 0 }}>
            <PlayerCard x={-155} />
            <PlayerCard x={155} />
          </node>
        </node>
      </List>
      <node name="root_captain" margins={{ x: 0, y: 0 }} active={false}>
        <PlayerCard scale={1.5} />
      </node>
      <EmptyState name="root_empty" text="这里无人驻守" margins={{ x: 0, y: 0 }} active={false} />
    </Panel>
  </Popup>
));
