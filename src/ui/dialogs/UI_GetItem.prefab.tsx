import { prefab } from '../../engine';
import { Celebration, Scroll, TapToClose, Text } from '../kit';
import { UI_GetItem } from './UI_GetItem';

export default prefab(() => (
  <node name="UI_GetItem" use={UI_GetItem}>
    {/* Rewards come over other windows, too: their texts must not be read among these. */}
    <shape color="#0B1F2790" margins={{ left: 0, right: 0, top: 0, bottom: 0 }} />
    <TapToClose name="closeBtn">
      <Text role="scene" text="点击空白处关闭" y={-455} />
    </TapToClose>
    <column name="root">
      <Celebration name="aniNode" title="恭喜获得" lightY={-200} />
      {/* The window enlarges it downwards for few goods. */}
      <Scroll name="scView" w={620} maxHeight={470} ay={1} stretch={false}>
        <column w={620} padding={{ top: 24, bottom: 24 }}>
          <grid name="prizeList" columns={5} centreLast gap={4} rowGap={14} />
          <TapToClose name="cover" />
        </column>
      </Scroll>
    </column>
  </node>
));
