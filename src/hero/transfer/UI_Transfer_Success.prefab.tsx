import { prefab, whole } from '../../engine';
import { Celebration, TapToClose, Text } from '../../ui/kit';
import { UI_Transfer_Success } from './UI_Transfer_Success';

export default prefab(() => (
  <node name="UI_Transfer_Success" use={UI_Transfer_Success}>
    <TapToClose name="bg" shade />
    <column name="root" gap={20}>
      <Celebration title="晋升成功" who="spine" />
      <column name="attrs" src="ui/panel" w={648} gap={8} padding={{ left: 30, right: 30, top: 34, bottom: 44 }}>
        {[0, 1, 2, 3, 4].map(() => (
          <node w={588} h={56}>
            <sprite src="ui/inset" margins={whole} />
            <Text name="label1" ax={0} x={-270} />
            <sprite src="ui/arrow_next" w={40} h={34} x={40} />
            <Text role="gain" name="label2" ax={1} x={270} />
          </node>
        ))}
      </column>
      <Text role="sceneSmall" text="点击任意处关闭" />
    </column>
  </node>
));
