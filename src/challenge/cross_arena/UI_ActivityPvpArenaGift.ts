import type { GiftEntry } from '../../activity/shared/GiftCell';
import { EAcitivityType } from '../../core/Enums';
import { register } from '../../engine';
import { serverproto } from '../../net/schema';
import { order } from '../../shop/ShopWindow';
import { GameMgr } from '../../ui/GameMgr';
import { UI_ActivityGift } from './ActivityGiftWindow';

const activityId = 10001;

/** The packs of the arena across servers. The list follows when the server has delivered one. */
export class UI_ActivityPvpArenaGift extends UI_ActivityGift {
  static {
    register(UI_ActivityPvpArenaGift, 'UI_ActivityPvpArenaGift');
  }

  override Show(): Promise<void> {
    return super.Show(activityId, EAcitivityType.CROSS_PVP_ARENA);
  }

  override onPurchase({ configId, cost }: GiftEntry): void {
    if (cost && !GameMgr.Instance.checkItemEnough(cost.Id, cost.num, true)) return;
    void order(this, configId, serverproto.PayGoodsType.EPayType_PVPArenaGift, {});
  }
}
