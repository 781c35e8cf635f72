import { clickOf, prefab, whole } from '../../engine';
import { SmallButton, Tag, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { item_pay_gift } from './item_pay_gift';

export default prefab(() => (
  <node name="item_pay_gift" w={618} h={172} use={item_pay_gift}>
    <sprite src="ui/row" margins={whole} />
    <row gap={12} h={40} ax={0} x={-285} y={52}>
      <Text role="heading" size={30} name="giftName" />
      <Tag name="new" text="新" h={34} />
    </row>
    <RewardRow name="list" iconScale={0.78} align="start" w={390} x={-94} y={-20} />
    <row gap={6} x={205} y={30}>
      <Text role="note" name="maxType" />
      <Text role="gain" size={23} name="maxNum" />
    </row>
    <SmallButton
      name="payBtn"
      w={164}
      h={62}
      x={205}
      y={-24}
      textName="price"
      click={clickOf(item_pay_gift, 'onClickBtn')}
    />
    <SmallButton name="sell" tone="grey" w={164} h={62} x={205} y={-24} textName="gone" interactable={false} />
  </node>
));
