import { prefab, whole } from '../../engine';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { colors, space, Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { TabWindow } from '../../ui/widgets/TabWindow';
import { BannerLine } from '../shared/ActivityWindow';
import { UI_Luck } from './UI_Luck';

export default prefab(() => (
  <TabWindow
    name="UI_Luck"
    use={UI_Luck}
    title="幸运骰子"
    gap={6}
    padding={{ left: space.panel, right: space.panel, top: 64, bottom: 30 }}
    tabs={[
      { text: '幸运骰子', page: 'luck_dice', points: 'LUCK_ACTIVITY_TAB' },
      { text: '每日任务', page: 'luck_task', points: 'LUCK_TASK_TAB' },
      { text: '幸运礼包', page: 'luck_gift', points: 'LUCK_GIFT_TAB' },
    ]}
  >
    <node w={space.inner} h={116}>
      <sprite name="sp_banner" margins={whole} />
      <sprite src="ui/view" margins={whole} />
      <row gap={6} ax={0} margins={{ left: 12, top: 4 }}>
        <sprite name="sp_title" w={60} h={60} />
        <Text role="sceneLarge" name="txt_activity_name" color={colors.shine} />
      </row>
      <BannerLine margins={{ left: 14, bottom: 8 }}>
        <Countdown rich role="pill" size={23} name="txt_timer" />
      </BannerLine>
      <sprite src="ui/card" w={112} h={54} margins={{ right: 10, bottom: 8 }}>
        <RulesButton name="btn_explain" rule="txt_luckydice_tips01" />
      </sprite>
    </node>
  </TabWindow>
));
