import { prefab } from '../../engine';
import { Celebration, TapToClose, Text } from '../../ui/kit';
import { strip, UI_GetItemBoss } from './UI_GetItemBoss';

export default prefab(() => (
  <node name="UI_GetItemBoss" use={UI_GetItemBoss}>
    <TapToClose name="closeBtn" />
    <column name="root">
      <Celebration name="aniNode" title="击败魔王" who="hero" />
      <row src="ui/strip" w={750} h={220} justify="center">
        <scroll name="scView" w={strip.widest} h={170} horizontal>
          <row name="prizeList" w={strip.widest} h={170} gap={strip.gap} />
        </scroll>
      </row>
      <row padding={{ top: 30 }}>
        <Text role="scene" text="点击空白处关闭" />
      </row>
    </column>
  </node>
));
