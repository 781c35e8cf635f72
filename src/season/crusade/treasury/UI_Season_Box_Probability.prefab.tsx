import { prefab, whole } from '../../../engine';
import { List, Panel, Popup, Text } from '../../../ui/kit';
import { item_season_box_probability, UI_Season_Box_Probability } from './UI_Season_Box_Probability';

export default prefab(() => (
  <Popup name="UI_Season_Box_Probability" title="宝库概率一览" w={620} use={UI_Season_Box_Probability}>
    <Panel kind="well" h={792} padding={10}>
      <List name="list" gap={4}>
        <node name="item_season_box_probability" w={548} h={60} use={item_season_box_probability}>
          <node name="cell" margins={whole}>
            <sprite src="ui/card" margins={whole} />
            <Text name="content" margins={{ left: 24, y: 0 }} />
            <sprite name="icon" w={44} h={44} x={-40} fit="inside" />
            <Text role="note" name="count" ax={0} x={-12} />
            <Text role="gain" name="probability" margins={{ right: 24, y: 0 }} />
          </node>
        </node>
      </List>
    </Panel>
    <Text role="note" text="限量大奖抽完后，将移出奖池" />
  </Popup>
));
