import { EShopShowType, GUILD_MSG } from '../../core/Enums';
import { Label, register } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { UIFramework } from '../../ui/page/UIFramework';
import { GoodsWindow, type Shop } from './GoodsWindow';

const guildLost = [GUILD_MSG.ON_GUILD_DISMISS_SUCCESS, GUILD_MSG.ON_GUILD_QUIT_SUCCESS, GUILD_MSG.ON_GUILD_KICKED_SELF];

/** The shops of a feature (`EShopShowType`), paid with its own currency. */
export class UI_ExchangeShop extends GoodsWindow {
  static {
    register(UI_ExchangeShop, 'UI_ExchangeShop');
  }

  private currShopCfg: Shop | undefined;

  override _onLoad(): void {
    super._onLoad();
    for (const event of guildLost) this.on(event, this.leaveGuildShop);
  }

  /** `wanted` is an item to bring into view. */
  override init(showType = EShopShowType.MAIN, wanted?: number): this {
    this.reset();
    this.part('root_tips').active = showType === EShopShowType.DRAW_HERO;
    const [first, second] = this.loadTabBtn(showType);
    this.part('toggleContainer').active = second !== undefined;
    this.part('root_locked').active = !first;
    this.part('layout_currency').active = first !== undefined;
    this.part('lb_window_title', Label).text = '兑换商店';
    if (!first) return this;
    this.bindCurrency(first);
    this.onClickTab(first.Id, wanted);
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

  /** Only members may buy there. */
  private leaveGuildShop(): void {
    if (!this.shown || this.tabShops[0]?.ShopShowType !== EShopShowType.GUILD) return;
    UIFramework.instance.getOpen('UI_ShopBuyConfim')?.close();
    this.close();
  }
}
