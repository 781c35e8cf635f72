import { EShopId, EShopShowType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { Label, register } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { GoodsWindow, type Shop } from './GoodsWindow';

/** The main item shops, one to a tab. Any other shop can be opened here by its id. */
export class UI_ShopMain extends GoodsWindow {
  static {
    register(UI_ShopMain, 'UI_ShopMain');
  }

  static override Instance: UI_ShopMain | undefined;

  /** `wanted` is an item to bring into view. */
  override init(shopId?: number, wanted?: number): this {
    const shop = TableHelper.getConfig('ShopCfg', shopId || EShopId.grocer);
    this.reset();
    this.loadTabBtn(EShopShowType.MAIN);
    if (!shop) return this;
    this.bindCurrency(shop);
    this.onClickTab(shop.Id, wanted);
    return this;
  }

  info(): void {
    GameMgr.Instance.showUIExpain('ShopRuleDec');
  }

  /** A shop without a tab has its name on the ribbon. */
  protected override bindCurrency(shop: Shop): void {
    super.bindCurrency(shop);
    const hasTab = this.tabShops.some(({ Id }) => Id === shop.Id);
    this.part('toggleContainer').active = hasTab;
    this.part('lb_window_title', Label).text = hasTab ? '商店' : shop.Name;
  }
}
