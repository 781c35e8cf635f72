import { prefab } from '../engine';
import { UI_NetTipDialog } from './UI_NetTipDialog';

const whole = { left: 0, right: 0, top: 0, bottom: 0 };
const edge = { color: '#6B3A17', width: 6 };

export default prefab(() => (
  <node name="UI_NetTipDialog" use={UI_NetTipDialog}>
    <block name="bg" margins={whole}>
      <shape color="#0B1B22C0" margins={whole} />
    </block>
    <column name="root" src="ui/panel" w={600} gap={34} padding={{ left: 50, right: 50, top: 84, bottom: 48 }}>
      <label
        name="lb_tip"
        text="当前网络已断开,请重新登录,(code = 1006)"
        w={480}
        size={32}
        lineHeight={46}
        color="#8D562C"
      />
      <button name="btn_confirm" w={250} h={92}>
        <sprite src="ui/button_gold" margins={whole} />
        <label text="确定" size={34} y={4} outline={edge} />
      </button>
      <sprite src="ui/ribbon" w={260} h={84} floating margins={{ top: -36, x: 0 }}>
        <label text="提示" size={38} y={4} outline={edge} />
      </sprite>
    </column>
  </node>
));
