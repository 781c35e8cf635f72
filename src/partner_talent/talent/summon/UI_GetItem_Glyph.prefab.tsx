import { prefab } from '../../../engine';
import { TurningLight } from '../../../ui/effects/shine';
import { Celebration, TapToClose, Text } from '../../../ui/kit';
import { ConvertedNote, DrawnCard } from './item_talent_summon';
import { UI_GetItem_Glyph } from './UI_GetItem_Glyph';

export default prefab(() => (
  <node name="UI_GetItem_Glyph" use={UI_GetItem_Glyph}>
    <TapToClose name="bg" shade="deep" />
    <node name="root">
      <TurningLight size={720} />
      <Celebration title="恭喜获得" y={340} light={false} />
      <DrawnCard times={1.7} />
      <ConvertedNote y={-240} />
    </node>
    <TapToClose name="closeBtn">
      <Text role="sceneSmall" text="点击空白处关闭" y={-380} opacity={190} />
    </TapToClose>
  </node>
));
