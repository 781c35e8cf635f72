import { prefab } from '../../engine';
import { Popup, Text } from '../../ui/kit';
import { Banner, ClaimButtons, Rewards, Steps } from './parts';
import { UI_AddToDesktop } from './UI_AddToDesktop';

const steps = [
  ['step_menu', '点击右上角的“…”打开菜单'],
  ['step_add', '选择“添加到桌面”'],
  ['step_start', '从桌面图标进入游戏'],
] as const;

export default prefab(() => (
  <Popup name="UI_AddToDesktop" use={UI_AddToDesktop} title="添加到桌面">
    <Banner of="UI_AddToDesktop" />
    <Text role="heading" text="按流程添加到手机桌面" />
    <Steps steps={steps} />
    <Rewards title="专属礼包" />
    <Text role="note" text="成功添加到手机桌面，重新登录游戏后可领取" />
    <ClaimButtons />
  </Popup>
));
