import type { GiftEntry } from '../../../activity/shared/GiftCell';
import { UI_ActivityGift } from '../../../challenge/cross_arena/ActivityGiftWindow';
import { EAcitivityType } from '../../../core/Enums';
import { register } from '../../../engine';
import { serverproto } from '../../../net/schema';
import { order } from '../../../shop/ShopWindow';

const activityId = 6001;

/** The packs of the guild war. The list follows when the server has delivered one. */
export class UI_HerosCanyonGift extends UI_ActivityGift {
  static {
    register(UI_HerosCanyonGift, 'UI_HerosCanyonGift');
  }

  override Show(): Promise<void> {
    return super.Show(activityId, EAcitivityType.HEROS_CANYON);
  }

  override onPurchase({ configId }: GiftEntry): void {
    void order(this, configId, serverproto.PayGoodsType.EPayType_GuildBattleShop, {});
  }
}
