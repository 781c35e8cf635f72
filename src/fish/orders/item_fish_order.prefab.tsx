import { prefab } from '../../engine';
import { Column, Panel, Row, SmallButton, Stars, Tag, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { item_fish_order } from './item_fish_order';

export default prefab(() => (
  <Panel name="item_fish_order" w={618} gap={8} use={item_fish_order}>
    <Row>
      <Text role="heading" name="title" />
      <Stars name="stars" lit={5} size={32} />
    </Row>
    <Column name="list_task" gap={2} />
    <Row justify="between">
      <RewardRow name="list_prize" w={400} iconScale={0.8} align="start" />
      <SmallButton name="finishNode" text="领取" />
      <Tag name="getedNode" tone="grey" text="已领取" />
    </Row>
  </Panel>
));
