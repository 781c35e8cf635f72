import { prefab } from '../../../engine';
import { Celebration, TapToClose, Text } from '../../../ui/kit';
import { RewardRow } from '../../../ui/widgets/RewardRow';
import { GainRow } from '../cells/item_PartnerLvUp';
import { UI_FeastReward } from './UI_FeastReward';

export default prefab(() => (
  <node name="UI_FeastReward" use={UI_FeastReward}>
    <TapToClose name="bg" shade="deep" />
    <node name="root">
      <column gap={18}>
        <Celebration title="盛宴奖励" />
        <column name="layout_partner" gap={10}>
          {Array.from({ length: 4 }, GainRow)}
        </column>
        <Text role="scene" text="道具奖励" />
        <RewardRow name="layout" w={720} iconScale={0.72} wrap />
        <Text role="sceneSmall" text="点击任意处关闭" opacity={190} />
      </column>
    </node>
  </node>
));
