import { PayGoodsType } from '../../core/Enums';
import type { CellsOf } from '../../core/tables';
import { Label, register, Sprite } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { PayData } from '../pay/PayData';
import { order } from '../ShopWindow';

/** One crystal pack. */
export class item_sparShop extends InfiniteCell {
  static {
    register(item_sparShop, 'item_sparShop');
  }

  private packId = 0;

  override UpdateContent({ Id, Name, Quality: price, Icon }: CellsOf<'RechargeGoldCfg'>): void {
    this.packId = Id;
    this.part('first').active = PayData.Instance.isSperPayFirst(Id);
    this.part('title', Label).text = Name;
    this.part('price', Label).text = `¥${price}`;
    this.part('icon', Sprite).path = `RechargeIcon/${Icon}`;
  }

  buy(): void {
    void order(this, this.packId, PayGoodsType.EPayType_Gold);
  }
}
