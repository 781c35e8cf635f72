import { player } from '../../data/player';
import type { Row_ItemCfg } from '../../data/rows/items';
import { register } from '../../engine';
import { G_RoleHeadData } from '../../hero/heads/RoleHeadData';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { BagData } from '../BagData';
import { ItemPopup } from '../bag/ItemPopup';

/** Breaks down all surplus copies of a head or frame that the player has for good. */
export class UI_Bag_Resolve extends ItemPopup {
  static {
    register(UI_Bag_Resolve, 'UI_Bag_Resolve');
  }

  override _onLoad(): void {
    this.bindTouchEnd('btn_resolve', this.resolve);
  }

  override init(item: Row_ItemCfg, closed?: () => void): void {
    super.init(item, closed);
    const copies = player.ownNum(item.configId);
    const each = G_RoleHeadData.getConfigByItemId(item.configId, item.config.ResType)?.Resolve ?? [];
    void this.part('rootRewards', RewardIcons).show(each.map(({ Id, num }) => ({ Id, num: num * copies })));
  }

  private resolve(): void {
    const { item } = this;
    const isShown = () => this.valid && !this.isClose && this.item === item;
    const resolve = () => BagData.Instance.requestItemResolve(item, () => isShown() && this.close());
    void this.ask(resolve, { key: item.configId });
  }
}
