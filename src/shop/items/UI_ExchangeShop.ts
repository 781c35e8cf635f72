import { EShopShowType } from '../../core/Enums';
import { Label, register } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { GoodsWindow, type Shop } from './GoodsWindow';

/** The shops of a feature (`EShopShowType`), paid with its own currency. */
export class UI_ExchangeShop extends GoodsWindow {
  static {
    register(UI_ExchangeShop, 'UI_ExchangeShop');
  }

  static Instance: UI_ExchangeShop | undefined;

  private currShopCfg: Shop | undefined;

  override init(showType = EShopShowType.MAIN): this {
    this.reset();
    this.part('root_tips').active = showType === EShopShowType.DRAW_HERO;
    const [first, second] = this.loadTabBtn(showType);
    this.part('toggleContainer').active = second !== undefined;
    this.part('root_locked').active = !first;
    this.part('layout_currency').active = first !== undefined;
    this.part('lb_window_title', Label).text = '兑换商店';
    if (!first) return this;
    this.bindCurrency(first);
    this.onClickTab(first.Id);
    return this;
  }

  info(): void {
    GameMgr.Instance.showUIExpain(this.currShopCfg?.Rule ?? 'ShopRuleDec');
  }

  protected override bindCurrency(shop: Shop): void {
    super.bindCurrency(shop);
    this.currShopCfg = shop;
    this.part('lb_window_title', Label).text = shop.Name;
  }
}
