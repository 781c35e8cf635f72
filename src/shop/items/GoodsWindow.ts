import { strToServerKv } from '../../core/cellText';
import { COMMON_MSG, DATA_CHANGE, SHOP_MSG } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { player } from '../../data/player';
import { Label, type Node, ScrollView, Sprite, stopTweens, tween } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { showItemIcon } from '../../ui/items/icons';
import { CountdownText } from '../../ui/widgets/Countdown';
import { ShopWindow } from '../ShopWindow';
import { TabStrip } from '../TabStrip';
import { showErrorCode } from './buyGoods';
import { item_shop } from './item_shop';
import itemPrefab from './item_shop.prefab';
import { ShopData } from './ShopData';
import { holds, REFRESHABLE, refreshPrice } from './shopRules';

export type Shop = CellsOf<'ShopCfg'>;

/** Measures of the list: a row of cells with its gap, the room at both ends, and its most with and without refresh row. */
export const goodsGrid = { columns: 3, row: 310, gap: 14, ends: 18, short: 820, tall: 990 };

/** Seconds: the least that the stocking shows, and between two fetches of a shop whose renewal is overdue. */
const STOCKING_TIME = 1.1;
const REFETCH_PAUSE = 3;

function grow(cell: Node): void {
  stopTweens(cell);
  tween(cell).set({ scale: 0.8 }).to(0.16, { scale: 1 }, 'backOut');
}

/** Goods with quota left come first, the best-sellers before the others. Sold-out ones keep the server's order. */
export function sortList(ids: readonly number[]): number[] {
  const goods = ids.flatMap(id => TableHelper.getConfig('ShopGoodsCfg', id) ?? []);
  const available = goods.filter(({ Id }) => ShopData.Instance.quotaLeft(Id) > 0);
  const soldOut = goods.filter(row => !available.includes(row));
  return [...available.sort((a, b) => b.SellWell - a.SellWell || a.SortId - b.SortId), ...soldOut].map(({ Id }) => Id);
}

/** What the main shop and the exchange shop share: tabs, currency bar, the grid of goods, refresh and renewal. */
export abstract class GoodsWindow extends ShopWindow {
  /** The shop whose goods are shown; -1 before the first. */
  currShopId = -1;
  /** The shop whose tab was tapped last. */
  private chosen = -1;
  protected tabShops: Shop[] = [];
  /** What the shop sold when its goods were last laid out. */
  private goods = '';
  private firstLoad = true;
  private stocking = false;
  private overdue = false;

  override _onLoad(): void {
    this.on(SHOP_MSG.ON_SHOP_CHANGE, this.showOwned);
    this.on(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => {
      this.showOwned();
      if (kind === DATA_CHANGE.SHOP_DATA) this.follow();
    });
    for (const slot of this.slots) {
      this.bindTouchEnd(slot.name, () => this.onClickShowDesc(slot));
    }
  }

  /** A closed window is kept for a while and may be opened again, for any shop. */
  protected reset(): void {
    this.currShopId = -1;
    this.firstLoad = true;
    this.stocking = this.overdue = false;
    this.hideGoods();
    this.part('lb_time', CountdownText).stop();
    stopTweens(this.part('empty_tip'));
    this.part('empty_tip').active = false;
  }

  /** Lists the open shops of an `EShopShowType` as tabs. */
  protected loadTabBtn(showType: number): Shop[] {
    this.tabShops = TableHelper.getTableRows('ShopCfg', showType, 'ShopShowType')
      .map(({ config }) => config)
      .filter(({ IsShow, Unlock }) => IsShow === 1 && ShopData.Instance.isShopUnlock(Unlock))
      .sort((a, b) => a.SortId - b.SortId);
    const titles = this.tabShops.map(({ Name }) => Name);
    this.part('toggleContainer', TabStrip).show(titles, index => this.onClickTab(this.tabShops[index]!.Id));
    return this.tabShops;
  }

  /** `wanted` is an item to bring into view. */
  onClickTab(shopId: number, wanted = 0): void {
    if (this.stocking) return;
    this.chosen = shopId;
    if (shopId !== this.currShopId) void this.loadShopByConfigId(shopId, wanted);
  }

  /** A failed fetch changes nothing. */
  async loadShopByConfigId(shopId: number, wanted = 0): Promise<boolean> {
    const fetch = () => ShopData.Instance.sendShopInfoReq(shopId);
    const reply = await this.ask(fetch, { refused: 'quiet', reads: true, key: shopId });
    // The player may have gone on, or back, to another tab meanwhile.
    const isWanted = shopId === this.chosen || shopId === this.currShopId;
    if (reply && isWanted && !this.stocking) this.loadDataByType(shopId, wanted);
    return reply !== undefined;
  }

  /** All around the goods. It is known from the table, so the window has its size before the goods arrive. */
  protected bindCurrency(shop: Shop): void {
    this.part('toggleContainer', TabStrip).tick(this.tabShops.findIndex(({ Id }) => Id === shop.Id));
    const currencies = String(shop.Currency).split(';').map(Number);
    this.slots.forEach((slot, i) => {
      const itemId = currencies[i];
      slot.active = itemId !== undefined;
      slot.extra['itemId'] = itemId;
      if (itemId) showItemIcon(itemId, slot.find('pic')!.get(Sprite), null, true);
    });
    this.showOwned();
    this.onClickHide();

    const refreshable = shop.ShopType === REFRESHABLE;
    this.part('refresh_node').active = refreshable;
    const count = shop.GoodsRefreshNum || TableHelper.getTableRows('ShopGoodsCfg', shop.Id, 'ShopId').length;
    const { columns, row, gap, ends, short, tall } = goodsGrid;
    const needed = Math.ceil(count / columns) * row - gap + 2 * ends;
    this.part('scrollView').height = Math.min(needed, refreshable ? short : tall);
  }

  private loadDataByType(shopId: number, wanted = 0): void {
    const shop = TableHelper.getConfig('ShopCfg', shopId);
    const record = ShopData.Instance.shopMap.get(shopId);
    if (!shop || !record) return;
    this.currShopId = shopId;
    this.goods = String(record.goodsId);
    this.bindCurrency(shop);
    this.hideGoods();
    const view = this.part('scrollView', ScrollView);
    view.scrollToTop(0.1);
    sortList(record.goodsId).forEach((goodsId, i) => {
      if (this.firstLoad && !wanted) this.scheduleOnce(() => grow(this.loadItemByi(i, goodsId)), 0.2 + 0.05 * i);
      else this.loadItemByi(i, goodsId);
    });
    const found = this.cells.find(cell => cell.active && holds(cell.get(item_shop)!.shopCfg!, wanted));
    if (found) view.reveal(found, 0.1);
    this.firstLoad = false;
    const clock = this.part('lb_time', CountdownText);
    if (Number(record.refreshTime)) clock.until(Number(record.refreshTime) * 1000, () => this.renew());
    else clock.stop();
  }

  /** The shop was fetched again, after a lost connection or at the new day. */
  private follow(): void {
    const record = ShopData.Instance.shopMap.get(this.currShopId);
    if (!record || this.stocking) return;
    if (String(record.goodsId) !== this.goods) this.loadDataByType(this.currShopId);
    else for (const cell of this.cells) if (cell.active) cell.get(item_shop)!.showLimitNum();
  }

  /** Cells are made once for each place and then used again. */
  private loadItemByi(index: number, goodsId: number): Node {
    const cell = this.cells[index] ?? this.part('content').addChild(itemPrefab.create());
    cell.get(item_shop)!.bindData(goodsId);
    return cell;
  }

  /** Also stops what was still to be filled in. */
  private hideGoods(): void {
    this.unscheduleAll();
    for (const cell of this.cells) cell.active = false;
  }

  /** The clocks of client and server may differ, so the first fetch can still bring the old goods. */
  private renew(): void {
    this.part('lb_time', CountdownText).stop('商品刷新中...');
    const fetch = async () => {
      if (!(await this.loadShopByConfigId(this.currShopId)) && this.shown) this.renew();
    };
    this.scheduleOnce(() => void fetch(), this.overdue ? REFETCH_PAUSE : 0);
    this.overdue = true;
  }

  // The currency bar

  private get cells(): readonly Node[] {
    return this.part('content').children;
  }

  private get slots(): readonly Node[] {
    return this.part('layout_currency').children;
  }

  private showOwned(): void {
    for (const slot of this.slots) {
      if (slot.active) slot.find('num')!.get(Label)!.text = String(player.ownNum(Number(slot.extra['itemId'])));
    }
  }

  /** One bubble serves all currencies; a tap on any of them closes it while it is open. */
  private onClickShowDesc(slot: Node): void {
    const bubble = this.part('currency_bubble');
    bubble.active = !bubble.active;
    this.part('lb_desc', Label).text = TableHelper.getConfig('ItemCfg', slot.extra['itemId'])?.Describe ?? '';
  }

  onClickHide(): void {
    this.part('currency_bubble').active = false;
  }

  // The paid refresh

  refreshStore(): void {
    const shop = TableHelper.getConfig('ShopCfg', this.currShopId);
    const used = ShopData.Instance.shopMap.get(this.currShopId)?.refreshCount;
    const { goods } = this;
    if (!shop || used === undefined || this.stocking) return;
    const price = refreshPrice(strToServerKv(shop.PayForRefresh), used);
    if (!price || used >= shop.RefreshNum) {
      void showTips('刷新次数已用完!');
      return;
    }
    GameMgr.Instance.showCommonDialog({
      title: '刷新',
      confimText: '确定',
      cancelText: '取消',
      desObj: { des1: '是否消耗', des_icon: price.key, des2: `${price.value}刷新当前的商品列表?` },
      price: { Id: price.key, num: price.value },
      confimCallback: () => {
        // Fresh goods came at the hour, or a new day's price, while the question was open.
        const current = ShopData.Instance.shopMap.get(this.currShopId)?.refreshCount;
        if (this.shown && (this.goods !== goods || current !== used)) this.refreshStore();
        else if (player.ownNum(price.key) < price.value) void showTips('货币不足!');
        else if (this.shown && GameMgr.Instance.checkItemEnough(price.key, price.value, true)) {
          void this.sendRefreshShopMsg();
        }
      },
    });
  }

  /** After a refusal the former goods come back. */
  private async sendRefreshShopMsg(): Promise<void> {
    const sign = this.part('empty_tip');
    this.stocking = true;
    this.hideGoods();
    sign.active = true;
    sign.setScale(0.1);
    stopTweens(sign);
    const shown = tween(sign)
      .to(0.1, { scale: 1 })
      .delay(STOCKING_TIME - 0.1).done;
    await this.ask(() => ShopData.Instance.sendShopRefreshReq(this.currShopId), showErrorCode);
    if (!(await shown) || !(await tween(sign).to(0.1, { scale: 0.1 }).done)) return;
    sign.active = false;
    this.stocking = false;
    this.loadDataByType(this.currShopId);
  }
}
