import { prefab } from '../../engine';
import { Celebration, Scroll, TapToClose, Text } from '../kit';
import { UI_GetItem } from './UI_GetItem';

export default prefab(() => (
  <node name="UI_GetItem" use={UI_GetItem}>
    {/* Rewards come over other windows, too: their texts must not be read among these. */}
    <shape color="#0B1F2790" margins={{ left: 0, right: 0, top: 0, bottom: 0 }} />
    <TapToClose name="closeBtn">
      <Text role="scene" text="点击空白处关闭" y={-385} />
    </TapToClose>
    <column name="root">
      <Celebration name="aniNode" title="恭喜获得" />
      <row src="ui/strip" w={750} justify="center">
        <shape color="#FFD75E90" h={3} margins={{ left: 110, right: 110, top: 0 }} />
        <shape color="#FFD75E90" h={3} margins={{ left: 110, right: 110, bottom: 0 }} />
        <Scroll name="scView" w={680} maxHeight={520} stretch={false}>
          <column w={680} padding={{ top: 48, bottom: 48 }}>
            <grid name="prizeList" columns={5} centreLast gap={20} rowGap={30} />
          </column>
        </Scroll>
      </row>
    </column>
  </node>
));
