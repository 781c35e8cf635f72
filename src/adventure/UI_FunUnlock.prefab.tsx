import { prefab, whole } from '../engine';
import { Celebration, Text } from '../ui/kit';
import { UI_FunUnlock } from './UI_FunUnlock';

export default prefab(() => (
  <node name="UI_FunUnlock" use={UI_FunUnlock}>
    <node name="root">
      <block name="bg" w={4000} h={4000}>
        <shape color="#0B1B22C4" margins={whole} />
      </block>
      <node name="layout">
        <Celebration title="新功能开启" who="hero" y={90} />
        <sprite name="img_icon_0" w={190} h={190} y={-110} />
        <Text role="sceneLarge" name="lb_name" size={48} y={-250} />
      </node>
      <sprite name="img_icon" w={190} h={190} y={-110} />
    </node>
  </node>
));
