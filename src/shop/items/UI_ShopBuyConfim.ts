import { strToServerKv } from '../../core/cellText';
import { DATA_CHANGE } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { player } from '../../data/player';
import { Label, RichText, register, Sprite } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { showItemIcon } from '../../ui/items/icons';
import { colors, setTone } from '../../ui/kit';
import { item_slider } from '../../ui/widgets/item_slider';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { ShopWindow } from '../ShopWindow';
import { buyAndShow, showErrorCode } from './buyGoods';
import { ShopData } from './ShopData';
import { MAX_AMOUNT, unitPrice } from './shopRules';

/** Asks how many of a product to buy. Bundles are bought one at a time. */
export class UI_ShopBuyConfim extends ShopWindow {
  static {
    register(UI_ShopBuyConfim, 'UI_ShopBuyConfim');
  }

  private shopCfg!: CellsOf<'ShopGoodsCfg'>;
  private amount = 1;

  override _onLoad(): void {
    this.onChangeOf([DATA_CHANGE.ROLE, DATA_CHANGE.BAG, DATA_CHANGE.SHOP_DATA], this.follow);
  }

  override init(goodsId: number): this {
    const goods = TableHelper.getConfig('ShopGoodsCfg', goodsId);
    if (!goods) throw new RangeError(`There is no goods ${goodsId}`);
    this.shopCfg = goods;
    const items = strToServerKv(goods.GoodsItem);
    const bundle = items.length > 1;
    this.part('content_multi').active = bundle;
    this.part('content_single').active = this.part('item_slider').active = !bundle;
    void this.part(bundle ? 'layout' : 'icon', RewardIcons).show(items, { showName: bundle });
    const item = TableHelper.getConfig('ItemCfg', items[0]?.key ?? 0);
    this.part('lb_name', Label).text = item?.Name ?? '';
    this.part('lb_desc', RichText).text = item?.Describe ?? '';

    const priced = unitPrice(goods) > 0;
    showItemIcon(goods.PayForType, this.part('cost_icon', Sprite), null, true);
    this.part('btn_confim').active = this.part('root_cost').active = priced;
    this.part('btn_confim_free').active = !priced;
    this.offer(1);
    return this;
  }

  private offer(amount: number): void {
    const { Id, RestrictedType } = this.shopCfg;
    const most = RestrictedType ? ShopData.Instance.quotaLeft(Id) : MAX_AMOUNT;
    this.part('item_slider', item_slider).init(most, amount, true, chosen => this.updateSeletedNum(chosen));
  }

  /** While the player decides, money may come in, and the shop may get other goods, or the quota of a new day. */
  private follow(): void {
    if (!this.shown) return;
    const { Id, ShopId } = this.shopCfg;
    const onSale = ShopData.Instance.shopMap.get(ShopId)?.goodsId;
    if (onSale && !onSale.includes(Id)) this.close();
    else this.offer(this.amount);
  }

  updateSeletedNum(amount: number): void {
    this.amount = Math.max(1, amount);
    const [item] = strToServerKv(this.shopCfg.GoodsItem);
    this.part('lb_ownnum', Label).text = `已拥有 ${player.ownNum(item?.key ?? 0)}`;
    const label = this.part('lb_costnum', Label);
    label.text = String(this.total);
    label.color = this.isEnought() ? colors.white : colors.lackOnButton;
    setTone(this.part('btn_confim'), this.isEnought() ? 'gold' : 'blue');
  }

  isEnought(): boolean {
    return player.ownNum(this.shopCfg.PayForType) >= this.total;
  }

  async sendBuyMsg(): Promise<void> {
    const { shopCfg, amount, total } = this;
    const buy = async () => {
      if (!this.isEnought()) this.close();
      if (!GameMgr.Instance.checkItemEnough(shopCfg.PayForType, total, true)) return false;
      return buyAndShow(shopCfg, amount).then(() => true);
    };
    const refused = (code: number) => {
      showErrorCode.refused(code);
      this.close();
    };
    // The next goods do not wait for these.
    if (await this.ask(buy, { refused, key: shopCfg.Id })) this.close();
  }

  private get total(): number {
    return unitPrice(this.shopCfg) * this.amount;
  }
}
