import type { ItemCount } from '../../data/access/tableUtils';
import { register } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { RewardIcons } from '../../ui/widgets/RewardRow';

/** A row of what the one-yuan box offers. */
export class item_oneRMBPay_reward_cell extends InfiniteCell {
  static {
    register(item_oneRMBPay_reward_cell, 'item_oneRMBPay_reward_cell');
  }

  override UpdateContent(rewards: readonly ItemCount[]): void {
    void this.part('root', RewardIcons).show(rewards, { showName: true });
  }
}
