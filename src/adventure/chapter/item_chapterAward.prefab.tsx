import { prefab } from '../../engine';
import { Row, SmallButton, Tag, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { item_chapterAward } from './item_chapterAward';

export default prefab(() => (
  <Row
    name="item_chapterAward"
    use={item_chapterAward}
    src="ui/row"
    w={618}
    h={150}
    padding={{ left: 20, right: 20, bottom: 4 }}
  >
    <column grow w={10} gap={6} align="start">
      <Text name="chapterName" size={28} />
      <RewardRow name="itemRoot" align="start" iconScale={0.66} />
    </column>
    <node w={156} h={60}>
      <SmallButton name="btnGet" text="可领取" w={156} h={60} />
      <SmallButton name="btnUncomplete" tone="grey" text="未完成" w={156} h={60} interactable={false} />
      <Tag name="received" tone="grey" text="已领取" />
    </node>
  </Row>
));
