import { G_WelfareData } from '../../activity/welfare/WelfareData';
import { EFreeUse, EGlobalId } from '../../core/Enums';
import { register } from '../../engine';
import { serverproto } from '../../net/schema';
import { WelfarePopup } from './WelfarePopup';

/** The reward for coming back through a card that was shared to a group. */
export class UI_ShareToGroup extends WelfarePopup {
  static {
    register(UI_ShareToGroup, 'UI_ShareToGroup');
  }

  protected readonly kind = serverproto.WelfareType.WelfareTypeShareToGroup;
  protected readonly reward = EGlobalId.groupShareReward;

  override _onLoad(): void {
    super._onLoad();
    this.bindTouchEnd('btn_share', () =>
      G_WelfareData.shareToGroup(EFreeUse.groupShare, () => this.valid && this.showButtons()),
    );
  }

  protected override showButtons(): void {
    super.showButtons();
    const due = G_WelfareData.isHaveRewardByType(this.kind) === true;
    this.part('btn_claim').active = due;
    this.part('btn_share').active = !due && !G_WelfareData.isReceivedReward(this.kind);
  }
}
