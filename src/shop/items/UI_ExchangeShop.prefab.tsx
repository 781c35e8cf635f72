import { prefab } from '../../engine';
import { EmptyState, Row, Text } from '../../ui/kit';
import { GoodsLayout } from './GoodsLayout';
import { UI_ExchangeShop } from './UI_ExchangeShop';

export default prefab(() => (
  <GoodsLayout name="UI_ExchangeShop" use={UI_ExchangeShop} title="兑换商店" titleName="lb_window_title">
    <Row name="root_tips" justify="center" padding={{ top: 16 }}>
      <Text role="note" name="lb_tips" text="未拥有该英雄时无法兑换" />
    </Row>
    <EmptyState name="root_locked" floating text="ItemJumpTips01" />
  </GoodsLayout>
));
