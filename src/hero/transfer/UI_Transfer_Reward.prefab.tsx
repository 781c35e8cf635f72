import { prefab, whole } from '../../engine';
import { ListWell, Popup, Tag, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { item_Transfer_Reward } from './item_Transfer_Reward';
import { UI_Transfer_Reward } from './UI_Transfer_Reward';

export default prefab(() => (
  <Popup name="UI_Transfer_Reward" title="贺礼总览" use={UI_Transfer_Reward} height="screen">
    <ListWell name="listView">
      <node name="item_Transfer_Reward" w={618} h={190} use={item_Transfer_Reward}>
        <sprite src="ui/card" margins={whole}>
          <sprite name="icon_bg" w={168} h={164} x={-212}>
            <sprite name="icon" w={96} h={96} y={20} fit="inside" />
            <Text role="sceneSmall" name="lb_name" y={-48} maxWidth={148} />
          </sprite>
          <Text name="lb_title" ax={0} x={-110} y={60} maxWidth={310} />
          <RewardRow name="list" iconScale={0.84} align="start" w={410} x={90} y={-24} />
          <Tag name="received" tone="grey" text="已领取" x={254} y={60} />
        </sprite>
      </node>
    </ListWell>
  </Popup>
));
