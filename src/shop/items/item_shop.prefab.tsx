import { prefab, whole } from '../../engine';
import { SmallButton, Tag, Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { calls } from '../../ui/window/buttons';
import { item_shop } from './item_shop';
import { goodsTimeText } from './shopTimes';

export default prefab(() => (
  <node name="item_shop" w={196} h={296} use={item_shop}>
    <sprite src="ui/card" margins={whole} />
    <shape name="must_bg" color="#FFE3C2" radius={16} margins={{ left: 5, right: 5, top: 5, bottom: 5 }} />
    <shape name="name_plate" radius={16} w={174} h={36} y={116} />
    <Text name="lb_name" size={25} w={166} h={34} y={116} />
    <RewardRow name="icon" iconScale={1.12} w={186} y={36} />
    <Text role="note" name="lb_limit" y={-38} />
    <row name="root_original_price" gap={4} h={24} y={-65}>
      <sprite name="ic_res_original" w={22} h={22} fit="inside" />
      <Text role="note" size={22} name="lb_original_price" />
      <shape name="bg_line" color="#D2452F" h={2} margins={{ left: -4, right: -4, y: 0 }} />
    </row>
    <row name="root_buyCondition" w={184} h={60} gap={4} y={-46} justify="center">
      <sprite src="ui/lock" w={28} h={28} />
      <Text role="note" size={21} lineHeight={25} name="txt_buyCondition" w={150} h={54} balanced />
    </row>
    <SmallButton
      name="btn_buy"
      w={174}
      y={-108}
      iconName="ic_res_cost"
      textName="lb_current_price"
      click={calls('buyGoods')}
    />
    <row name="root_limited_time" src="ui/pill_night" h={30} y={82} padding={{ left: 12, right: 12 }}>
      <Countdown name="lb_limited_time" role="pill" size={20} format={goodsTimeText} />
    </row>
    <Tag name="corner" textName="lb_corner" h={34} margins={{ left: -6, top: -12 }} />
    <Tag name="must_buy" tone="purple" text="热卖" h={34} margins={{ right: -6, top: -12 }} />
    <block name="node_mask" margins={whole}>
      <shape color="#5A3A1C80" radius={20} margins={whole} />
      <sprite src="ui/small_grey" w={174} h={56} y={-108}>
        <Text role="smallButton" name="txt_soldout" y={4} />
      </sprite>
    </block>
  </node>
));
