import { prefab } from '../../engine';
import { ListWell, PlaceHead, Popup, Row, SmallButton, Tag, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { item_funUnlockReward } from './item_funUnlockReward';
import { UI_FunUnlockReward } from './UI_FunUnlockReward';

export default prefab(() => (
  <Popup name="UI_FunUnlockReward" use={UI_FunUnlockReward} title="征程" height="screen">
    <PlaceHead place="scenery/band_forest" keeper="Spine/NPC/angel" says="这些功能开启以后，都有礼物" />
    <ListWell name="listView" gap={8}>
      <Row
        name="item_funUnlockReward"
        use={item_funUnlockReward}
        src="ui/row"
        w={618}
        h={140}
        gap={10}
        padding={{ left: 14, right: 16, bottom: 4 }}
      >
        <node w={88} h={88}>
          <sprite name="icon" w={88} h={88} />
        </node>
        <column grow w={10} align="start" gap={2}>
          <Text role="heading" size={30} name="lb_title" />
          <Text role="note" size={22} name="lb_desc" align="left" w={232} />
        </column>
        <RewardRow name="list" w={80} iconScale={0.67} />
        <node w={156} h={60}>
          <SmallButton name="btn_receive" text="txt_receive" w={148} h={60} />
          <Tag name="received" tone="grey" text="txt_got" />
          <Text size={22} name="lb_tips" w={156} h={100} />
        </node>
      </Row>
    </ListWell>
  </Popup>
));
