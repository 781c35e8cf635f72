import { prefab } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { TabWindow } from '../../ui/widgets/TabWindow';
import { Banner, BannerLine, bannerText } from '../shared/ActivityWindow';
import { UI_ActivityOpening } from './UI_ActivityOpening';

export default prefab(() => (
  <TabWindow
    name="UI_ActivityOpening"
    use={UI_ActivityOpening}
    title="开荒竞速"
    gap={10}
    tabs={[
      { text: '排行奖励', page: 'Opening_rank_content' },
      { text: '竞速任务', page: 'Opening_task_content' },
      { text: '竞速礼包', page: 'bag_gift_page' },
    ]}
  >
    <Banner>
      <Text {...bannerText} role="scene" text="通关越远，奖励越丰厚" />
      <BannerLine name="root_countdown">
        <Text role="pill" size={23} text="倒计时：" />
        <Countdown role="pill" size={23} color="#0fe263" name="txt_timer" />
      </BannerLine>
      <BannerLine name="root_mail" active={false}>
        <Text role="pill" size={23} text="奖励将在结束后以邮件发放" />
      </BannerLine>
      <RulesButton name="btn_info" rule="txt_kaihuang_rule" text="" w={64} margins={{ right: 0, bottom: -74 }} />
    </Banner>
  </TabWindow>
));
