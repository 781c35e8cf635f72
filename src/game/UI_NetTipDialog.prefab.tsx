import { prefab } from '../engine';
import { Popup, PrimaryButton, Text } from '../ui/kit';
import { UI_NetTipDialog } from './UI_NetTipDialog';

export default prefab(() => (
  <Popup name="UI_NetTipDialog" use={UI_NetTipDialog} title="提示" close={false} w={600} gap={30}>
    <Text name="lb_tip" text="当前网络已断开,请重新登录,(code = 1006)" size={30} lineHeight={44} w={500} />
    <PrimaryButton name="btn_confirm" text="确定" w={240} />
  </Popup>
));
