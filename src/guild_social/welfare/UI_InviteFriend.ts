import { G_WelfareData } from '../../activity/welfare/WelfareData';
import { DATA_CHANGE, EFreeUse, EGlobalId } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { Label, register } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { showTaskRow } from '../../ui/widgets/TaskRow';
import { PopWindow } from '../../ui/window/PopWindow';
import { claimReward } from './WelfarePopup';

interface Tier {
  /** Friends to invite. */
  num: number;
  reward: string;
}

/** One tier. `CallBack` hears a claim, with the tier's number. */
export class item_inviteFriend extends InfiniteCell {
  static {
    register(item_inviteFriend, 'item_inviteFriend');
  }

  private num = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_reward', () => this.CallBack(this.num));
    this.bindTouchEnd('btn_goto', () => G_WelfareData.shareInviteFriend(EFreeUse.invitation));
  }

  override UpdateContent({ num, reward }: Tier): void {
    this.num = num;
    const progress = Math.min(num, G_WelfareData.getInvateNum());
    const claimed = G_WelfareData.roleInvitation?.claimReward.includes(num);
    const state = claimed ? 'claimed' : progress === num ? 'claimable' : 'open';
    showTaskRow(this, { title: `邀请${num}名好友`, progress, target: num, rewards: reward, state });
  }
}

/** Rewards for friends who make a role from the player's invitation. */
export class UI_InviteFriend extends PopWindow {
  static {
    register(UI_InviteFriend, 'UI_InviteFriend');
  }

  override _onLoad(): void {
    this.part('root_list', InfiniteList).CallBack = (num: number) =>
      claimReward(this, () => G_WelfareData.reqInvateFriendReward(num));
    this.on(DATA_CHANGE.WELFARE_CHANGE, () => this.init());
  }

  override init(): void {
    const reward = String(TableHelper.getGlobalValue(EGlobalId.invitedFriendReward));
    const length = Number(TableHelper.getGlobalValue(EGlobalId.maxInvitedFriends));
    const tiers = Array.from({ length }, (_, i): Tier => ({ num: i + 1, reward }));
    this.part('root_list', InfiniteList).setRows(tiers, true);
    this.part('txt_count', Label).text = String(G_WelfareData.getInvateNum());
  }
}
