import { COMMON_MSG, PAY_MSG } from '../../core/Enums';
import { Label, register } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PayData } from '../pay/PayData';
import { ShopWindow } from '../ShopWindow';

/** Sells crystals. The largest packs show only to those who have recharged enough. */
export class UI_ValuePack_Spar extends ShopWindow {
  static {
    register(UI_ValuePack_Spar, 'UI_ValuePack_Spar');
  }

  override _onLoad(): void {
    // A new total raises this event, too.
    this.on(PAY_MSG.ON_PAY_SHOP_CHANGE, this.init);
    this.on(COMMON_MSG.SPAR_CHANGE, this.showCrystals);
  }

  override init(): void {
    this.showCrystals();
    const packs = [...(PayData.Instance.rechargeGoldCfg?.table.values() ?? [])]
      .map(({ config }) => config)
      .filter(({ Condition }) => RoleData.Instance.rolebase.totalRecharge >= Condition);
    this.part('list', InfiniteList).setRows(packs, true);
  }

  private showCrystals(): void {
    this.part('sparNum', Label).text = String(RoleData.Instance.rolebase.spar);
  }
}
