import { register } from '../../../engine';
import type { serverproto } from '../../../net/schema';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { RewardIcons } from '../../../ui/widgets/RewardRow';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { item_PartnerLvUp } from '../cells/item_PartnerLvUp';

/** What a feast has brought: experience for the hero and the guests, and items. */
export class UI_FeastReward extends MiddleWindow {
  static {
    register(UI_FeastReward, 'UI_FeastReward');
  }

  private gains: readonly serverproto.FeastRewardExp[] = [];

  override init({ reward }: serverproto.SCTeamFeastRewardAck): this {
    playSound(Effect_Enum.getitem);
    void this.part('layout', RewardIcons).show(reward?.item);
    this.gains = reward?.exp ?? [];
    for (const [index, row] of this.part('layout_partner').children.entries()) row.active = index < this.gains.length;
    return this;
  }

  /** Heads draw themselves only in a window that is shown. */
  override OpenAinmation(): Promise<void> {
    const opening = super.OpenAinmation();
    for (const [index, gain] of this.gains.entries())
      this.part('layout_partner').children[index]?.get(item_PartnerLvUp)?.bindData(gain);
    return opening;
  }
}
