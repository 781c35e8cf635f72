import { prefab } from '../../engine';
import { GoButton, Input, Popup, Text, Vista } from '../../ui/kit';
import { UI_RedeemGift } from './UI_RedeemGift';

export default prefab(() => (
  <Popup name="UI_RedeemGift" use={UI_RedeemGift} title="兑换码" w={600} gap={20}>
    <Vista picture="scenery/presents" w={548} h={190} />
    <Text role="note" text="兑换码只由字母和数字组成" />
    <Input name="editBox" w={480} hint="点击输入兑换码" align="center" />
    <GoButton name="btn_confirm" text="领取" w={260} />
  </Popup>
));
