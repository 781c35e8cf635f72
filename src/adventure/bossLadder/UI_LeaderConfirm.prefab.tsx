import { prefab } from '../../engine';
import { Check, OpenButton, Popup, PrimaryButton, Row, Text } from '../../ui/kit';
import { UI_LeaderConfirm } from './UI_LeaderConfirm';

export default prefab(() => (
  <Popup name="UI_LeaderConfirm" title="提示" use={UI_LeaderConfirm} w={600} gap={24}>
    <row h={100} gap={6}>
      <Text role="heading" text="是否使用" />
      <sprite name="consume" w={44} h={44} />
      <Text role="heading" name="lb_tip" />
    </row>
    <node w={290} h={52}>
      <Check name="ignoreToggle" text="本次登录不再提示" x={-120} />
    </node>
    <Row justify="center" gap={40}>
      <OpenButton name="btn_cancel" text="取消" />
      <PrimaryButton name="btn_confirm" text="扫荡" />
    </Row>
  </Popup>
));
