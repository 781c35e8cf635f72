import type { Element, LayoutProps } from '../../engine';
import { Badge, colors, Row, SmallButton, Tag, Text } from '../../ui/kit';
import type { E_REDPOINT } from '../../ui/redpoint/E_REDPOINT';
import { BannerTimer, bannerText, ListPage, OverBanner } from '../shared/ActivityWindow';
import { Slot } from '../shared/RewardSlot';

/** The layout of both ladders. `caption` comes before the total; `point` is the key of the daily reward. */
export function RechargePage({
  caption,
  point,
  ...props
}: LayoutProps & { caption: string; point: E_REDPOINT }): Element {
  return (
    <ListPage cell="recharge_accumulate_item" {...props}>
      <OverBanner>
        <row gap={10} ax={0} margins={bannerText.margins}>
          <Text role="scene" text={caption} />
          <Text role="scene" size={36} color={colors.shine} name="txt_recharge_num" />
        </row>
        <BannerTimer />
      </OverBanner>
      <Row name="root_daily" src="ui/card" h={116} gap={16} padding={{ left: 18, right: 30, bottom: 2 }}>
        <Slot name="daily_reward" />
        <column grow w={10} align="start" gap={2}>
          <Text role="heading" size={29} text="每日免费礼包" />
          <Text role="note" text="无需充值，每天都能领取" />
        </column>
        <node w={156} h={60}>
          <SmallButton name="btn_rewards" text="txt_receive" w={156} h={60}>
            <Badge of={point} right={-5} top={-5} />
          </SmallButton>
          <Tag name="root_reward_complete" tone="grey" text="txt_got" />
        </node>
      </Row>
    </ListPage>
  );
}
