import { PayGoodsQuota } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Label, register } from '../../engine';
import { serverproto } from '../../net/schema';
import { PayData } from '../../shop/pay/PayData';
import { GameMgr } from '../../ui/GameMgr';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { SeasonGiftCFGUtils } from '../core/SeasonCFGUtils';
import { SeasonIns } from '../core/SeasonIns';

export interface GiftRow {
  Id: number;
  seasonId: number;
}

const limitTexts: Record<number, string> = {
  [PayGoodsQuota.day]: 'txt_limitbuy_01',
  [PayGoodsQuota.week]: 'txt_limitbuy_02',
  [PayGoodsQuota.month]: 'txt_limitbuy_03',
};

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
    this.part('btn_free').active = !soldOut && !RMB;
    this.part('root_purchase').active = !soldOut && RMB > 0;
    this.part('txt_price', Label).text = `${GameMgr.Instance.getCurrencyUnit()}${RMB}`;

    const limit = this.part('txt_buy_limit', Label);
    const text = limitTexts[SeasonGiftCFGUtils.getCFGBuyLimit(Id).type] ?? 'txt_limitbuy_05';
    limit.node.active = RMB > 0;
    limit.text = i18nLanguage(text, { num: SeasonIns.getGiftIdBuyLeft(seasonId, Id) });
  }

  /** The goods and the new count arrive in notices. */
  private purchase(): void {
    void this.ask(() => PayData.Instance.getPayInfo(this.goodsId, serverproto.PayGoodsType.EPayType_SeasonGift, 1));
  }
}
