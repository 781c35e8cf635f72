import { prefab } from '../../engine';
import { colors, Text } from '../../ui/kit';
import { TabWindow } from '../../ui/widgets/TabWindow';
import { Banner, BannerTimer, bannerText } from '../shared/ActivityWindow';
import { UI_ActivityCardCall } from './UI_ActivityCardCall';

export default prefab(() => (
  <TabWindow
    name="UI_ActivityCardCall"
    use={UI_ActivityCardCall}
    titleName="txt_window_title"
    gap={10}
    tabs={[
      { text: '任务', page: 'activity_cardcall_task' },
      { text: '召唤', page: 'activity_cardcall_progress' },
      { text: '礼包', page: 'activity_cardcall_gift' },
    ]}
  >
    <Banner>
      <row gap={10} ax={0} margins={bannerText.margins}>
        <Text role="scene" text="已召唤次数" />
        <Text role="scene" size={36} color={colors.shine} name="txt_count" />
      </row>
      <BannerTimer />
    </Banner>
  </TabWindow>
));
