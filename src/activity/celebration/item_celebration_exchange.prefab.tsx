import { prefab } from '../../engine';
import { ItemIcon } from '../../ui/items/ItemIcon';
import { Row, SmallButton, Tag, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { item_celebration_exchange } from './celebrationPages';

export default prefab(() => (
  <Row
    name="item_celebration_exchange"
    use={item_celebration_exchange}
    src="ui/row"
    w={618}
    h={132}
    gap={18}
    padding={{ left: 22, right: 20, bottom: 4 }}
  >
    <node w={88} h={88}>
      <ItemIcon name="originItem" />
    </node>
    <sprite src="UIMainWin/UI_Activity/becomes" w={52} h={44} />
    <RewardRow name="targetItem" grow align="start" iconScale={0.75} />
    <column gap={4}>
      <row>
        <Text role="note" text="永久限购：" />
        <Text role="note" name="lb_limitNum" />
      </row>
      <node w={156} h={60}>
        <SmallButton name="btn_exchange" tone="gold" text="兑换" w={156} h={60} />
        <Tag name="sell" tone="grey" text="已售罄" />
      </node>
    </column>
  </Row>
));
