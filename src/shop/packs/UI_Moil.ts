import { PayGoodsType } from '../../core/Enums';
import { Label, register } from '../../engine';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import type { GiftRow } from '../pay/PayOffers';
import { order, ShopWindow, yuan } from '../ShopWindow';

/** Offers the next of the limited gift bags for the territory's workers. */
export class UI_Moil extends ShopWindow {
  static {
    register(UI_Moil, 'UI_Moil');
  }

  private row!: GiftRow;

  override init(row: GiftRow): void {
    this.row = row;
    this.part('reward', Label).text = row.BuyRewardStr;
    this.part('price', Label).text = yuan(row.config.RMB);
    void this.part('root_rewards', RewardIcons).show(row.BuyReward);
  }

  B_Buy(): void {
    void order(this, this.row.config.Id, PayGoodsType.EPayType_GiftBag, { refused: 'quiet' });
    this.close();
  }
}
