import { prefab } from '../../engine';
import { GoButton, Input, Popup, Text } from '../../ui/kit';
import { UI_RedeemGift } from './UI_RedeemGift';

export default prefab(() => (
  <Popup name="UI_RedeemGift" use={UI_RedeemGift} title="兑换码" w={600} gap={26}>
    <sprite src="Items/item_partner_gift_box" w={130} h={130} fit="inside" />
    <Text role="note" text="兑换码只由字母和数字组成" />
    <Input name="editBox" w={480} hint="点击输入兑换码" align="center" />
    <GoButton name="btn_confirm" text="领取" w={260} />
  </Popup>
));
