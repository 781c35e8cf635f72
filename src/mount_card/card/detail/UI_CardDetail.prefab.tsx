import { prefab } from '../../../engine';
import { Popup, RoundButton } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { UI_CardDetail } from './UI_CardDetail';

export default prefab(() => (
  <Popup
    name="UI_CardDetail"
    title="卡片详情"
    use={UI_CardDetail}
    padding={{ left: 14, right: 14, top: 56, bottom: 34 }}
  >
    <node w={662} h={980}>
      <mask name="card" w={662} h={990} />
      <RoundButton name="btn_prev" tone="blue" icon="ui/arrow_left" x={-250} y={260} click={calls('B_prevCard')} />
      <RoundButton name="btn_next" tone="blue" icon="ui/arrow_right" x={250} y={260} click={calls('B_nextCard')} />
    </node>
  </Popup>
));
