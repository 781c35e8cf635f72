import { prefab } from '../../engine';
import { Panel, TapToClose, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { UI_LootDropExtra } from './UI_LootDropExtra';

/** Small and low on the screen: the fight goes on above it. */
export default prefab(() => (
  <node name="UI_LootDropExtra" use={UI_LootDropExtra}>
    <TapToClose name="closeBtn" />
    <column name="root" src="ui/panel" w={540} y={-150} gap={14} padding={{ left: 26, right: 26, top: 30, bottom: 34 }}>
      <Text role="heading" name="desc" maxWidth={480} />
      <Panel>
        <RewardRow name="prizeList" iconScale={1} wrap />
      </Panel>
      <Text role="note" name="tips" />
    </column>
  </node>
));
