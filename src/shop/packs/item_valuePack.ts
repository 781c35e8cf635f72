import { PAY_MSG } from '../../core/Enums';
import type { CellsOf } from '../../core/tables';
import { Label, register, Sprite } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { openUI } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { PayData } from '../pay/PayData';

/** The banners that are no funds, by their id. */
const offers: Record<number, { page: PageName; slogan: string; waits?: () => boolean }> = {
  1: { page: 'UI_ValuePack_Spar', slogan: '每档首次购买双倍' },
  2: { page: 'UI_ValuePack_MonthLife', slogan: '每日补给，尊享特权', waits: () => PayData.Instance.rdpCheckMonthPay() },
  4: { page: 'UI_ValuePack_Gift', slogan: '每天都有免费礼包', waits: () => PayData.Instance.judgeFreeGift() },
};

/** A banner that leads to an offer. */
export class item_valuePack extends InfiniteCell {
  static {
    register(item_valuePack, 'item_valuePack');
  }

  private itemCfg: CellsOf<'RechargeCfg'> | undefined;

  override _onLoad(): void {
    this.on(PAY_MSG.ON_PAY_SHOP_CHANGE, this.updateRedPoint);
    this.on(PAY_MSG.ON_FUND_INFO_CHANGE, this.updateRedPoint);
  }

  override UpdateContent(row: CellsOf<'RechargeCfg'>): void {
    this.itemCfg = row;
    this.part('bg', Sprite).path = `UIMainWin/UI_Pay_Res_Atlas/${row.Bannerbg}`;
    this.part('icon', Sprite).path = `UIMainWin/UI_Pay_Res_Atlas/${row.BannerIcon}`;
    this.part('title', Label).text = row.Name;
    this.part('slogan', Label).text = row.Type ? '越成长，回报越丰厚' : (offers[row.Id]?.slogan ?? '');
    this.updateRedPoint();
  }

  open(): void {
    const { Id = 0, Type } = this.itemCfg ?? {};
    if (Type) void openUI('UI_Fund', Type);
    else if (offers[Id]) void openUI(offers[Id].page);
  }

  updateRedPoint(): void {
    const { Id = 0, Type } = this.itemCfg ?? {};
    const waits = Type ? PayData.Instance.isFundReceiveReward(Type) : offers[Id]?.waits?.();
    showRedPoint(this.node, waits, 22, 22);
  }
}
