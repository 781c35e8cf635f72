import { limitText } from '../../activity/shared/GiftCell';
import { Label, register } from '../../engine';
import { serverproto } from '../../net/schema';
import { goneLabel } from '../../shop/pay/PayCFGUtils';
import { order } from '../../shop/ShopWindow';
import { GameMgr } from '../../ui/GameMgr';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { SeasonGiftCFGUtils } from '../core/SeasonCFGUtils';
import { SeasonIns } from '../core/SeasonIns';

export interface GiftRow {
  Id: number;
  seasonId: number;
}

/** A gift pack with its price and what is left of its limit. */
export class SeasonGiftCell extends InfiniteCell {
  static {
    register(SeasonGiftCell, 'SeasonGiftCell');
  }

  private goodsId = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_free', this.purchase);
    this.bindTouchEnd('btn_purchase', this.purchase);
  }

  override UpdateContent({ Id, seasonId }: GiftRow): void {
    this.goodsId = Id;
    const { Name = '', BuyReward = '', RMB = 0 } = SeasonGiftCFGUtils.getCFGById(Id) ?? {};
    const soldOut = SeasonIns.getGiftIdIsSoldOut(seasonId, Id);
    this.part('txt_title', Label).text = Name;
    void this.part('root_reward', RewardIcons).show(BuyReward);
    this.part('root_soldout').active = soldOut;
    this.part('txt_soldout', Label).text = goneLabel(!RMB);
    this.part('btn_free').active = !soldOut && !RMB;
    this.part('root_purchase').active = !soldOut && RMB > 0;
    this.part('txt_price', Label).text = `${GameMgr.Instance.getCurrencyUnit()}${RMB}`;

    const limit = this.part('txt_buy_limit', Label);
    limit.node.active = RMB > 0;
    limit.text = limitText(SeasonGiftCFGUtils.getCFGBuyLimit(Id).type, SeasonIns.getGiftIdBuyLeft(seasonId, Id));
  }

  /** The goods and the new count arrive in notices. */
  private purchase(): void {
    void order(this, this.goodsId, serverproto.PayGoodsType.EPayType_SeasonGift, {});
  }
}
