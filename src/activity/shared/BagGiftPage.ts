import { register } from '../../engine';
import { PayData } from '../../shop/pay/PayData';
import { G_FearlessRoadGiftData } from '../battle_pass/FearlessRoadGiftData';
import { ActivityGiftCFGUtils } from '../registry/ActivityGiftUtils';
import { ActivityPage } from './ActivityPage';
import { type GiftEntry, giftEntries } from './GiftCell';

/** The gifts of the celebration or of the opening race, which are bought and counted like bags of the battle pass. */
export class BagGiftPage extends ActivityPage {
  static {
    register(BagGiftPage, 'BagGiftPage');
  }

  protected override readonly startsAtTop = true;

  override InitUI(): void {
    this.list.CallBack = ({ configId }: GiftEntry) =>
      PayData.Instance.requestPurchaseGood(ActivityGiftCFGUtils.getCFGById(configId)!.PayGoodId);
  }

  protected refresh(): void {
    this.showRows(giftEntries(this.m_activityId, id => G_FearlessRoadGiftData.getGiftIdLeftNum(id)));
  }
}
