import { prefab } from '../../engine';
import { Tag, Text } from '../../ui/kit';
import { PriceButton } from '../../ui/widgets/PriceButton';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { FearlessRoadGiftCell } from './FearlessRoadGift';

export default prefab(() => (
  <column
    name="fearlessroad_gift_cell"
    use={FearlessRoadGiftCell}
    src="ui/row"
    w={618}
    h={306}
    gap={8}
    padding={{ top: 18 }}
  >
    <Text role="heading" name="txt_title" />
    <RewardRow name="root_rewards" iconScale={0.85} />
    <Text role="note" name="txt_buy_limit" />
    <node w={220} h={72}>
      <node name="root_purchase">
        <PriceButton name="btn_purchase" w={220} h={72} />
      </node>
      <Tag name="root_soldout" tone="grey" text="已售罄" />
    </node>
    <node floating w={104} h={104} angle={-12} margins={{ right: 6, top: 4 }}>
      <sprite src="UIMainWin/UI_Activity/seal" w={104} h={104} />
      <Text role="count" size={22} name="txt_value" />
    </node>
  </column>
));
