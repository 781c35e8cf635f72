import { ERechargeMonthId, PayGoodsType } from '../../core/Enums';
import type { Sample } from '../../gallery/sample';
import { serverproto } from '../../net/schema';
import { PayData } from '../../shop/pay/PayData';
import { now } from '../records';

export default {
  before() {
    const trial = new serverproto.PayShopItem({
      goodsId: ERechargeMonthId.FOREMAN_FREE,
      endTime: (now() + 60 * 3600) * 1000,
    });
    const cards = new serverproto.PayShopInfo({ ShopId: PayGoodsType.EPayType_MonthCard, buyList: [trial] });
    PayData.Instance.rolePay = new serverproto.RolePay({ shopList: [cards] });
  },
} satisfies Sample;
