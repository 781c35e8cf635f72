import { prefab } from '../../engine';
import { GoButton, Popup, Text } from '../../ui/kit';
import { Banner, buttonSize, ClaimButtons, Rewards } from './parts';
import { UI_ShareToGroup } from './UI_ShareToGroup';

export default prefab(() => (
  <Popup
    name="UI_ShareToGroup"
    use={UI_ShareToGroup}
    title="分享有礼"
    footer={<Text role="scene" text="点击空白处关闭" />}
  >
    <Banner of="UI_ShareToGroup" />
    <Rewards title="分享礼包" />
    <Text text="从群内链接进入可领取奖励" />
    <ClaimButtons>
      <GoButton name="btn_share" text="分享到群" {...buttonSize} />
    </ClaimButtons>
  </Popup>
));
