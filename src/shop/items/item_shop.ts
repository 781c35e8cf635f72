import { strToObj, strToServerKv } from '../../core/cellText';
import { EShopQuota, EShopShowType, SHOP_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { G_TimerData } from '../../core/TimerData';
import type { CellsOf } from '../../core/tables';
import { player } from '../../data/player';
import { parseZonedTime } from '../../data/zonedTime';
import { Label, register, Shape, Sprite } from '../../engine';
import { HeroData } from '../../hero/heroes/HeroData';
import { RoleData } from '../../hero/RoleData';
import { showTips } from '../../ui/feedback/tips';
import { showItemIcon } from '../../ui/items/icons';
import { colors, setTone, showReady } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { CountdownText } from '../../ui/widgets/Countdown';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { onItemChange } from '../../ui/window/itemChanges';
import { UIbase } from '../../ui/window/UIbase';
import { goneLabel } from '../pay/PayCFGUtils';
import { buyAndShow, showErrorCode } from './buyGoods';
import { pondLevel, ShopData } from './ShopData';
import { BuyCondition, unitPrice } from './shopRules';

type Goods = CellsOf<'ShopGoodsCfg'>;

const plateColors = { bestSeller: '#FFB786', plain: '#ECC98B' };

/** Why the player may not buy a product yet; empty when nothing speaks against it. */
function refusalOf({ Id, BuyCondition: condition }: Goods): string {
  const { buyEnable, tips = '' } = ShopData.Instance.checkBuyCondition(Id);
  if (!buyEnable) return tips;
  const { id: type, num: value } = strToObj(condition);
  switch (type) {
    case BuyCondition.roleLevel:
      return RoleData.Instance.rolebase.baseLevel >= value ? '' : i18nLanguage('ShopItem_Tips01', { 0: value });
    case BuyCondition.pondLevel:
      return pondLevel() >= value ? '' : i18nLanguage('ShopItem_Tips02', { 0: value });
    case BuyCondition.function: {
      const name = TableHelper.getConfig('FunUnlockCfg', value)?.FunName ?? '';
      return player.isFunUnlock(value) ? '' : i18nLanguage('ShopItem_Tips03', { 0: name });
    }
    case BuyCondition.hero:
      return HeroData.Instance.isActive(value) ? '' : i18nLanguage('txt_herosummon_poptips03');
    default:
      return '';
  }
}

/** One product of an item shop. A free one is taken with a tap; any other opens the buy dialog. */
export class item_shop extends UIbase {
  static {
    register(item_shop, 'item_shop');
  }

  shopCfg: Goods | undefined;

  override _onLoad(): void {
    this.on(SHOP_MSG.ON_SHOP_CHANGE, this.onShopChange);
    onItemChange(this, () => this.showMeans());
  }

  bindData(goodsId: number): void {
    const goods = TableHelper.getConfig('ShopGoodsCfg', goodsId);
    this.shopCfg = goods;
    this.node.active = goods !== undefined;
    if (!goods) return;
    const bestSeller = goods.SellWell === 1;
    this.part('must_buy').active = this.part('must_bg').active = bestSeller;
    this.part('name_plate', Shape).color = bestSeller ? plateColors.bestSeller : plateColors.plain;

    const items = strToServerKv(goods.GoodsItem);
    const icons = this.part('icon', RewardIcons);
    icons.iconScale = [1, 0.72][items.length - 1] ?? 0.5;
    void icons.show(items);
    this.part('lb_name', Label).text = TableHelper.getConfig('ItemCfg', items[0]?.key)?.Name ?? '';

    this.showPrice(goods);
    this._checkBuyCondition(goods);
    this.showLimitNum();
  }

  onShopChange({ goodsId }: { goodsId: number }): void {
    if (goodsId === this.shopCfg?.Id && this.node.active) this.showLimitNum();
  }

  /** The quota that is left, with all that follows from it. */
  showLimitNum(): void {
    const goods = this.shopCfg;
    if (!goods) return;
    const kind = strToObj(goods.RestrictedType).id;
    const left = ShopData.Instance.quotaLeft(goods.Id);
    this.part('node_mask').active = left <= 0;
    this.part('txt_soldout', Label).text = goneLabel(!goods.PayForNum);
    // A condition takes its place.
    this.part('lb_limit').active = kind > 0 && !this.part('root_buyCondition').active;
    this.part('lb_limit', Label).text = kind ? `${ShopData.Instance.getLimitTxt(kind)}:${Math.max(0, left)}` : '';

    const timed = kind === EShopQuota.timed;
    this.part('root_limited_time').active = timed;
    if (timed) {
      const end = parseZonedTime(goods.EndTime, G_TimerData.m_timeOffset * 1000);
      this.part('lb_limited_time', CountdownText).until(end, () => {
        this.node.active = false;
      });
    }

    showRedPoint(this.node, !goods.PayForNum && left > 0, 12, 12);
  }

  buyGoods(): void {
    const goods = this.shopCfg;
    if (!goods) return;
    const refusal = refusalOf(goods);
    if (refusal) void showTips(refusal);
    else if (goods.PayForNum) void openUI('UI_ShopBuyConfim', goods.Id);
    else void this.ask(() => buyAndShow(goods, 1), showErrorCode);
  }

  private showPrice(goods: Goods): void {
    const { Proportion, PayForNum, PayForType } = goods;
    this.part('root_original_price').active = this.part('corner').active = Proportion > 0;
    this.part('lb_corner', Label).text = `${Proportion / 10}折`;
    this.part('lb_original_price', Label).text = String(PayForNum);
    this.part('lb_current_price', Label).text = PayForNum ? String(unitPrice(goods)) : '免费';
    this.part('ic_res_cost').active = PayForNum > 0;
    this.showMeans();
    for (const name of ['ic_res_cost', 'ic_res_original'])
      showItemIcon(PayForType, this.part(name, Sprite), null, true);
  }

  /** A price that the player cannot pay is red, and its button leads to where to get more. */
  private showMeans(): void {
    const goods = this.shopCfg;
    if (!goods) return;
    const short = goods.PayForNum > 0 && player.ownNum(goods.PayForType) < unitPrice(goods);
    this.part('lb_current_price', Label).color = short ? colors.lackOnButton : colors.white;
    setTone(this.part('btn_buy'), !goods.PayForNum ? 'green' : short ? 'blue' : 'gold');
    showReady(this.part('btn_buy'), !refusalOf(goods), goods.Id);
  }

  /** Only the boss shop writes its conditions on the goods. */
  private _checkBuyCondition(goods: Goods): void {
    const { Id, ShopId } = goods;
    const bossShop = TableHelper.getConfig('ShopCfg', ShopId)?.ShopShowType === EShopShowType.LOOTDROP_BOSS_SUMMON;
    const { buyEnable, tips = '' } = ShopData.Instance.checkBuyCondition(Id);
    const written = bossShop && !buyEnable;
    this.part('root_buyCondition').active = written;
    if (written) this.part('root_original_price').active = false;
    this.part('txt_buyCondition', Label).text = tips;
  }
}
