import { COMMON_MSG, PAY_MSG } from '../../core/Enums';
import { Label, register, ScrollView } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { TableView } from '../../ui/lists/TableView';
import { PayData } from '../pay/PayData';
import type { GiftRow } from '../pay/PayOffers';
import { ShopWindow } from '../ShopWindow';

/** Gifts up to this place are in view without scrolling. */
const IN_VIEW = 3;

/** The gift bags on offer. Those that the player has not scrolled past yet are marked as new. */
export class UI_ValuePack_Gift extends ShopWindow {
  static {
    register(UI_ValuePack_Gift, 'UI_ValuePack_Gift');
  }

  private isHaveNew = false;
  /** Gifts that were on a cell while the list moved. They keep their mark until the window closes. */
  private readonly tempSet = new Set<GiftRow>();

  private get listView(): TableView {
    return this.part('listView', TableView);
  }

  override _onLoad(): void {
    this.on(PAY_MSG.ON_PAY_SHOP_CHANGE, this.reload);
    this.on(COMMON_MSG.SPAR_CHANGE, this.showCrystals);
    this.part('listView', ScrollView).events.on('scroll', this.scrollEvents, this);
  }

  /** `wanted` are gifts to bring into view. */
  override init(markNew = true, wanted: readonly number[] = []): void {
    this.tempSet.clear();
    this.isHaveNew = markNew;
    this.showCrystals();
    const gifts = this.reload();
    const match = gifts.findIndex(({ config }) => wanted.includes(config.Id));
    const focus = match >= 0 ? match : gifts.findIndex(gift => PayData.Instance.isNewGift(gift));
    this.listView.scrollTo(focus > IN_VIEW ? focus : 0, 0.1);
  }

  override OnDisable(): void {
    if (!this.pageClosed) return;
    for (const gift of this.tempSet) PayData.Instance.setOldGift(gift);
    this.tempSet.clear();
  }

  private reload(): GiftRow[] {
    const gifts = PayData.Instance.giftList;
    this.listView.setData(gifts);
    this.listView.setExtendData(this.isHaveNew);
    this.listView.reloadData(true, true);
    return gifts;
  }

  private showCrystals(): void {
    this.part('sparNum', Label).text = String(RoleData.Instance.rolebase.spar);
  }

  private scrollEvents(): void {
    if (!this.isHaveNew) return;
    for (const cell of this.listView.getShowNodes().values()) this.tempSet.add(cell.getCellData() as GiftRow);
  }
}
