import { App } from '../../core/App';
import { COMMON_MSG, DATA_CHANGE, EJumpType, SMALL_PREFEB } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import type { Row_ItemCfg, Row_ItemJump } from '../../data/rows/items';
import { game, Label, type Node, RichText, register, ScrollView } from '../../engine';
import { ShopData } from '../../shop/items/ShopData';
import { GameMgr } from '../../ui/GameMgr';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { item_tools } from '../../ui/items/item_tools';
import { colors } from '../../ui/kit';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { BagData } from '../BagData';
import { item_propsGetWays } from './item_propsGetWays';
import { item_propsGetWays_bag } from './item_propsGetWays_bag';
import { openPath } from './openPath';

/** Tells where to get an item: what in the bag may hold it, and which features give it. */
export class UI_PropsGetWays extends MiddleWindow {
  static {
    register(UI_PropsGetWays, 'UI_PropsGetWays');
  }

  propInfo = { id: 0, needNum: 0 };
  /** The stack that would be used. */
  chooseIndex = 0;
  private bagList: Row_ItemCfg[] = [];
  /** The items that may hold what is asked for. */
  private holders: readonly number[] = [];

  override _onLoad(): void {
    this.on(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => {
      this.showCount();
      if (kind === DATA_CHANGE.BAG) this.listBag();
    });
  }

  override init(id: number, needNum = 0): void {
    this.propInfo = { id, needNum };
    this.chooseIndex = 0;
    this.openBag(true);
    this.part('scView_other', ScrollView).scrollToTop();
    const item = TableHelper.getTableRow('ItemCfg', id);
    this.part('icon', item_tools).init(item, id, 1, true, 1, false);
    this.part('lb_title', Label).text = item?.config.Name ?? '';
    this.part('lb_desc', RichText).text = item?.config.Describe ?? '';
    this.showCount();
    this.bindList(item?.ItemJump.filter(row => row !== undefined) ?? []);
  }

  private showCount(): void {
    const { id, needNum } = this.propInfo;
    if (!id) return;
    const own = player.ownNum(id);
    const label = this.part('lb_num', Label);
    label.text = needNum ? `${own}/${needNum}` : String(own);
    label.color = own >= needNum ? colors.green : colors.red;
  }

  private bindList(rows: readonly Row_ItemJump[]): void {
    const holders = rows.filter(({ config }) => config.JumpType === EJumpType.bagItems);
    const sources = rows.filter(({ config }) => config.JumpType !== EJumpType.bagItems);
    this.holders = [...new Set(holders.flatMap(({ ItemIds }) => ItemIds))];
    this.listBag();
    // Reviewers see no way that may lead to a purchase.
    const shown = sources.length > 0 && !App.instance.isAudit;
    for (const name of ['type_base', 'content']) this.part(name).active = shown;
    void this.fill('list_other', SMALL_PREFEB.item_propsGetWays, sources.length, (cell, i) =>
      cell.get(item_propsGetWays)!.init(sources[i]!, this),
    );
  }

  /** The window stays below that of a source, from which a box may come. */
  private listBag(): void {
    const bag = BagData.Instance;
    const chosen = this.bagList[this.chooseIndex]?.configId;
    const list = this.holders.flatMap(id => (bag.ownNum(id) > 0 && bag.findConfig(id)) || []);
    this.bagList = list;
    this.chooseIndex = Math.max(
      0,
      list.findIndex(({ configId }) => configId === chosen),
    );
    this.part('bag_node').active = list.length > 0;
    void this.fill('list_bag', SMALL_PREFEB.item_propsGetWays_bag, list.length, (cell, i) => {
      if (list === this.bagList) cell.get(item_propsGetWays_bag)!.init(list[i]!, i, this);
    });
  }

  private async fill(name: string, url: string, count: number, show: (cell: Node, i: number) => void): Promise<void> {
    const list = this.part(name);
    const { propInfo } = this;
    try {
      if (!(await fillNodeFromPool(url, list, count))) return;
      if (propInfo === this.propInfo) list.children.forEach(show);
    } catch (error) {
      logger.error('The ways to get an item cannot be shown', error);
    }
  }

  /** A cell of the bag was tapped. */
  chooseBag(index: number): void {
    this.chooseIndex = index;
    for (const cell of this.part('list_bag').all(item_propsGetWays_bag)) cell.showChose();
  }

  B_use(): void {
    const item = this.bagList[this.chooseIndex];
    if (item) GameMgr.Instance.useItem(item, () => this.close());
  }

  /** Folds the things from the bag away, or out again. */
  B_toggleBag(): void {
    this.openBag(!this.part('bag_content').active);
  }

  private openBag(open: boolean): void {
    this.part('bag_content').active = open;
    this.part('arrow').scaleY = open ? -1 : 1;
    if (open) this.part('scView_bag_list', ScrollView).scrollToTop();
  }

  /** Goods of a shop take the place of this window. */
  buy(goodsId: number): void {
    void this.giveWay(ShopData.Instance.showShopBuyConfim(goodsId));
  }

  /** Opens the window of a source above this one. */
  gotoUI(path: string): void {
    void game.nextFrame().then(() => openPath(path, this.propInfo.id));
  }
}
