import { prefab } from '../../engine';
import { TurningLight } from '../../ui/effects/shine';
import { TapToClose, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { UI_LootDropExtra } from './UI_LootDropExtra';

/** Small and low on the screen: the fight goes on above it. */
export default prefab(() => (
  <node name="UI_LootDropExtra" use={UI_LootDropExtra}>
    <TapToClose name="closeBtn" />
    <node name="root" y={-150}>
      <TurningLight size={860} />
      <column src="ui/panel" w={560} gap={14} padding={{ left: 26, right: 26, top: 66, bottom: 30 }}>
        <RewardRow name="prizeList" iconScale={1.3} wrap />
        <Text role="note" name="tips" />
        <row src="ui/ribbon" padding={{ left: 80, right: 74, top: 10, bottom: 22 }} margins={{ top: -44, x: 0 }}>
          <Text role="title" name="desc" size={38} fit="line" maxWidth={420} />
        </row>
      </column>
    </node>
  </node>
));
