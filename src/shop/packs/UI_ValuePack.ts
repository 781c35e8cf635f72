import { PAY_MSG } from '../../core/Enums';
import { register } from '../../engine';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PayData } from '../pay/PayData';
import { ShopWindow } from '../ShopWindow';

/** The hub of the offers for money: one banner for each. */
export class UI_ValuePack extends ShopWindow {
  static {
    register(UI_ValuePack, 'UI_ValuePack');
  }

  override _onLoad(): void {
    this.on(PAY_MSG.ON_PAY_SHOP_CHANGE, this.init);
  }

  override init(): void {
    const banners = [...(PayData.Instance.rechargeCfg?.table.values() ?? [])]
      .map(({ config }) => config)
      .filter(({ Type }) => !Type || PayData.Instance.checkFundConditon(Type));
    this.part('list', InfiniteList).setRows(banners, true);
  }
}
