import { type Element, prefab, whole } from '../../engine';
import { Bar, Currency, Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { TabWindow } from '../../ui/widgets/TabWindow';
import { Banner, BannerLine, bannerSize, bannerText } from '../shared/ActivityWindow';
import { Slot } from '../shared/RewardSlot';
import { MILESTONES, UI_Celebration } from './UI_Celebration';

const bar = { left: -202, length: 460, y: -30 };

/** Each is where its share of the bar ends; the last prize is the largest. */
function Milestone(index: number): Element {
  const last = index === MILESTONES - 1;
  return (
    <node name={`milestone_${index}`} x={bar.left + (bar.length * (index + 1)) / MILESTONES}>
      <Slot name={`reward_${index}`} size={last ? 0.75 : 0.62} y={last ? 30 : 24} />
      <shape color="#FFF0C3" w={4} h={16} y={bar.y} active={!last} />
      <Text role="note" size={22} name={`score_${index}`} y={-58} />
    </node>
  );
}

export default prefab(() => (
  <TabWindow
    name="UI_Celebration"
    use={UI_Celebration}
    title="开服庆典"
    gap={10}
    tabs={[
      { text: '兑换', page: 'celebration_exchange' },
      { text: '任务', page: 'celebration_task' },
      { text: '礼包', page: 'bag_gift_page' },
    ]}
  >
    <Banner>
      <Text {...bannerText} role="scene" text="做任务，免费领取" />
      <BannerLine>
        <Text role="pill" size={23} text="活动结束：" />
        <Countdown role="pill" size={23} color="#0fe263" name="txt_timer" />
      </BannerLine>
    </Banner>
    <node w={bannerSize.w} h={168}>
      <sprite src="ui/card" margins={whole} />
      <column x={-256} gap={0}>
        <sprite src="Items/item_gala_coin" w={58} h={58} />
        <Text role="note" size={21} text="累计获得" />
        <Text role="price" size={30} name="lb_total" />
      </column>
      <Bar name="progressBar" tone="gold" w={bar.length} h={24} x={bar.left + bar.length / 2} y={bar.y} />
      {Array.from({ length: MILESTONES }, (_, index) => Milestone(index))}
      <row gap={2} ax={1} margins={{ right: 0, bottom: -70 }}>
        <Text role="note" text="庆典积分：" />
        <Currency icon="Common/ic_res_gala_coin" textName="lb_own" />
      </row>
    </node>
  </TabWindow>
));
