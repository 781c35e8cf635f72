import { ERewardStatus } from '../../core/Enums';
import { register, Sprite } from '../../engine';
import type { ItemEntry } from '../../ui/items/bindItems';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { openUI } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { showTaskRow } from '../../ui/widgets/TaskRow';

export interface Tier {
  Id: number;
  title: string;
  rewards: readonly ItemEntry[];
  need: number;
  total: number;
  status: ERewardStatus;
}

/** A tier of either ladder. `CallBack` gets its id at a claim. */
export class RechargeAccumulateItem extends InfiniteCell {
  static {
    register(RechargeAccumulateItem, 'RechargeAccumulateItem');
  }

  private tierId = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_reward', () => this.CallBack(this.tierId));
    this.bindTouchEnd('btn_goto', () => openUI('UI_ValuePack_Spar'));
  }

  override UpdateContent({ Id, title, rewards, need, total, status }: Tier): void {
    this.tierId = Id;
    const claimable = status === ERewardStatus.CAN_RECIEVE;
    const state = claimable ? 'claimable' : status === ERewardStatus.RECIEVED ? 'claimed' : 'open';
    showTaskRow(this, { title, rewards, progress: Math.min(total, need), target: need, state });
    this.node.get(Sprite)!.path = claimable ? 'ui/row_on' : 'ui/row';
    showRedPoint(this.part('btn_reward'), claimable, -5, -5);
  }
}
