import type { Element, LayoutProps } from '../../engine';
import { Row, SmallButton, Tag, Text } from '../../ui/kit';
import { PriceButton } from '../../ui/widgets/PriceButton';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { GiftCell } from './GiftCell';

const button = { w: 156, h: 60 };

/** The layout of a `GiftCell`. */
export function GiftRow(props: LayoutProps): Element {
  return (
    <Row src="ui/row" w={618} h={160} gap={12} padding={{ left: 20, right: 16, bottom: 4 }} use={GiftCell} {...props}>
      <column grow w={10} gap={6}>
        <Text name="txt_title" size={28} align="left" w={10} h={38} stretch />
        <RewardRow name="root_reward" align="start" />
      </column>
      <column gap={8}>
        <Text role="note" name="txt_buy_limit" w={168} h={30} />
        <node {...button}>
          <node name="root_purchase" active={false}>
            <PriceButton small name="btn_purchase" {...button} />
            <PriceButton small name="btn_cost_item" {...button} />
          </node>
          <SmallButton name="btn_free" text="免费" {...button} active={false} />
          <Tag name="root_soldout" textName="txt_soldout" tone="grey" active={false} />
        </node>
      </column>
    </Row>
  );
}
