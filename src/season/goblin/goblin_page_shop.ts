import { DATA_CHANGE } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import type { Cells } from '../../data/store/cells';
import { Label, register, Sprite } from '../../engine';
import { buyAndShow, showErrorCode } from '../../shop/items/buyGoods';
import { ShopData } from '../../shop/items/ShopData';
import { holds } from '../../shop/items/shopRules';
import { goneLabel } from '../../shop/pay/PayCFGUtils';
import { showItemIcon } from '../../ui/items/icons';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { openUI } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { PriceTag } from '../../ui/widgets/PriceButton';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { UIbase } from '../../ui/window/UIbase';
import { G_SeasonGoblinData as data } from './SeasonGoblinData';

type Goods = Cells<'ShopGoodsCfg'>;

const isSoldOut = ({ Id }: Goods) => ShopData.Instance.quotaLeft(Id) <= 0;

/** Best sellers first, sold-out goods last. */
function inOrder(a: Goods, b: Goods): number {
  const bySales = isSoldOut(a) ? 0 : b.SellWell - a.SellWell;
  return Number(isSoldOut(a)) - Number(isSoldOut(b)) || bySales || a.SortId - b.SortId;
}

/** An offer of the black market. `CallBack` hears a tap on a price that the player can pay. */
export class item_goblin_exchange extends InfiniteCell {
  static {
    register(item_goblin_exchange, 'item_goblin_exchange');
  }

  override UpdateContent(goods: Goods): void {
    const { Id, Name, GoodsItem, PayForType, PayForNum, DiscountPayForNum, RestrictedType } = goods;
    const soldOut = isSoldOut(goods);
    const isFree = !DiscountPayForNum;
    this.part('lb_name', Label).text = Name;
    void this.part('items', RewardIcons).show(GoodsItem);
    const quota = i18nLanguage('txt_limitbuy_05', { num: ShopData.Instance.quotaLeft(Id) });
    this.part('lb_limit_title', Label).text = RestrictedType && !soldOut ? quota : '';
    this.part('layout_original').active = !isFree && !soldOut;
    this.part('lb_price_original', Label).text = String(PayForNum);
    showItemIcon(PayForType, this.part('icon_original', Sprite), null, true);
    this.part('sell').active = soldOut;
    this.part('txt_soldout', Label).text = goneLabel(isFree);

    const price = this.part('btn_pay', PriceTag);
    price.node.active = !soldOut;
    price.show({ Id: PayForType, num: DiscountPayForNum });
    showRedPoint(price.node, isFree && !soldOut, 3, -4);
    this.bindTouchEnd('btn_pay', () => price.checkEnough() && this.CallBack(goods));
  }
}

/** The black market: a free pack each day and goods at a discount, in a row that scrolls sideways. */
export class goblin_page_shop extends UIbase {
  static {
    register(goblin_page_shop, 'goblin_page_shop');
  }

  override InitUI(): void {
    this.part('list', InfiniteList).CallBack = goods => this.buy(goods as Goods);
    this.onChangeOf(DATA_CHANGE.SHOP_DATA, () => this.fill(true));
  }

  override async Show(_seasonId: number, wanted = 0): Promise<void> {
    this.fill(false);
    await this.ask(() => data.reqShopInfo(), { key: 'list', refused: 'quiet', reads: true });
    const place = data.goods.sort(inOrder).findIndex(goods => holds(goods, wanted));
    if (place > 0) this.part('list', InfiniteList).ScrollToCell(place, 0.1);
  }

  private fill(keepPosition: boolean): void {
    this.part('list', InfiniteList).setRows(data.goods.sort(inOrder), keepPosition);
  }

  private buy(goods: Goods): void {
    if (goods.DiscountPayForNum) void openUI('UI_ShopBuyConfim', goods.Id);
    else void this.ask(() => buyAndShow(goods, 1), { ...showErrorCode, key: goods.Id });
  }
}
