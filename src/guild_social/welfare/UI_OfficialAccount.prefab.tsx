import { prefab } from '../../engine';
import { Column, Panel, Popup, PrimaryButton, RichText, Text } from '../../ui/kit';
import { Banner, buttonSize, Steps } from './parts';
import { UI_OfficialAccount } from './UI_OfficialAccount';

const steps = [
  ['step_copy', '点击下方“复制”，复制公众号名称'],
  ['step_search', '在微信搜索框中粘贴并搜索'],
  ['club_gift', '关注公众号，领取专属礼包'],
] as const;

export default prefab(() => (
  <Popup name="UI_OfficialAccount" use={UI_OfficialAccount} title="关注公众号">
    <Banner of="UI_OfficialAccount" />
    <Column name="root_code" active={false}>
      <sprite name="sp_code" w={260} h={260} />
      <Text role="note" text="截图保存图片，微信识别二维码" />
    </Column>
    <Column name="root_steps" stretch>
      <Steps steps={steps} />
    </Column>
    <Panel gap={12} padding={22}>
      <RichText size={30} name="rtxt_account" />
      <Text text="在公众号回复“领取礼包”，即可获得关注礼包" />
      <Text text="持续关注公众号，更多福利不错过" />
    </Panel>
    <PrimaryButton name="btn_copy" text="复制" {...buttonSize} />
  </Popup>
));
