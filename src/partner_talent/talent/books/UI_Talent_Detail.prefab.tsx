import { prefab } from '../../../engine';
import { RoundButton } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { UI_Talent_Detail } from './UI_Talent_Detail';

export default prefab(() => (
  <node name="UI_Talent_Detail" use={UI_Talent_Detail}>
    <node name="root">
      <node name="list" />
      <RoundButton name="btn_prev" tone="blue" icon="ui/arrow_left" w={68} x={-336} click={calls('B_prev')} />
      <RoundButton name="btn_next" tone="blue" icon="ui/arrow_right" w={68} x={336} click={calls('B_next')} />
    </node>
  </node>
));
