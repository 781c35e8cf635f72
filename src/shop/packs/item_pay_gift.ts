import { PayGoodsType } from '../../core/Enums';
import { Label, register } from '../../engine';
import { setTone } from '../../ui/kit';
import { TableViewCell } from '../../ui/lists/TableView';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { goneLabel, quotaLabel } from '../pay/PayCFGUtils';
import { PayData } from '../pay/PayData';
import type { GiftRow } from '../pay/PayOffers';
import { order } from '../ShopWindow';

/** One gift bag. */
export class item_pay_gift extends TableViewCell {
  static {
    register(item_pay_gift, 'item_pay_gift');
  }

  override updateData(_index: number, gift: GiftRow, markNew: boolean): void {
    const { Name, RMB } = gift.config;
    const left = Math.max(0, gift.buyTime);
    this.part('giftName', Label).text = Name;
    this.part('sell').active = left === 0;
    this.part('gone', Label).text = goneLabel(!RMB);
    this.part('payBtn').active = left > 0;
    setTone(this.part('payBtn'), RMB ? 'blue' : 'green');
    this.part('price', Label).text = RMB ? `¥${RMB}` : '免费';
    this.part('maxType', Label).text = quotaLabel(gift.limit.key);
    this.part('maxNum', Label).text = String(left);
    void this.part('list', RewardIcons).show(gift.BuyReward);

    const isNew = markNew && PayData.Instance.isNewGift(gift);
    this.part('new').active = isNew;
    showRedPoint(this.node, !isNew && left > 0 && !RMB, 22, 22);
  }

  override onClickBtn(): void {
    playSound(Effect_Enum.click);
    const { Id } = (this.getCellData() as GiftRow).config;
    void order(this, Id, PayGoodsType.EPayType_GiftBag);
  }
}
